"""The same tower in sky-blue powder."""
from people.hair import lilac

ICON, ABOVE, POWDER = lilac.ICON, lilac.ABOVE, '#a9d3f0'


def behind(c):
    return lilac.behind(c, POWDER)


def front(c):
    return lilac.front(c, POWDER)
