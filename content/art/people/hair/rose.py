"""The same tower in rose powder."""
from people.hair import lilac

ICON, ABOVE, POWDER = lilac.ICON, lilac.ABOVE, '#f5b3c4'


def behind(c):
    return lilac.behind(c, POWDER)


def front(c):
    return lilac.front(c, POWDER)
