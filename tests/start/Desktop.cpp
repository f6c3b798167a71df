/*
 * Runs a program on a virtual X display, takes pictures of its window and clicks in it. The
 * constructor starts Xvfb, learns the display number through a pipe, puts it into the environment
 * and only then starts the program, which inherits it. Picture and Click look the window up afresh
 * each time, as it may come, move or go.
 */
#include "Desktop.h"

#include <signal.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <stdexcept>

// Last, since it takes many short names.
#include <X11/Xutil.h>
#include <X11/extensions/XTest.h>

using engine::Pixels;
using engine::Vec2;

Desktop::Desktop(std::vector<std::string> command, Vec2 size)
    : home(std::filesystem::temp_directory_path() / ("talevora-desktop-" + std::to_string(getpid()))) {
  // The server looks for a number that is free, and says it once it is ready.
  int channel[2];
  if (pipe(channel) != 0) throw std::runtime_error("no pipe");
  // Windows leave room for the desktop's own bars.
  std::string screen = fmt::format("{}x{}x24", int(size.x / 0.9f) + 2, int(size.y / 0.9f) + 2);
  server =
      Start({"Xvfb", "-displayfd", std::to_string(channel[1]), "-screen", "0", screen, "-nolisten", "tcp"});
  // The server holds its own copy of this end. If ours stayed open, the read below would wait for
  // ever should the server end without a word.
  close(channel[1]);
  std::string number;
  for (char letter = 0; read(channel[0], &letter, 1) == 1 && letter != '\n';) number += letter;
  close(channel[0]);
  // These have to be set before the program starts, because a child gets the environment as it is
  // at the fork.
  setenv("DISPLAY", (":" + number).c_str(), 1);
  setenv("XDG_DATA_HOME", home.c_str(), 1);
  setenv("SDL_AUDIODRIVER", "dummy", 1);  // nobody listens
  display = XOpenDisplay(nullptr);
  if (!display) throw std::runtime_error("Xvfb does not start");
  XSetErrorHandler([](Display*, XErrorEvent*) { return 0; });  // a window may go while one looks at it
  program = Start(std::move(command));
}

Desktop::~Desktop() {
  // Closed while the server still runs, as Xlib ends the whole process when it finds its
  // connection broken.
  if (display) XCloseDisplay(display);
  // The program goes before its server, and both are waited for, so neither writes into the home
  // while it is removed.
  for (pid_t process : {program, server}) {
    if (process <= 0) continue;
    kill(process, SIGTERM);
    waitpid(process, nullptr, 0);
  }
  std::filesystem::remove_all(home);
}

pid_t Desktop::Start(std::vector<std::string> command) {
  std::vector<char*> words;
  // The pointers lead into `command`, which has to outlive them up to the exec.
  for (std::string& word : command) words.push_back(word.data());
  words.push_back(nullptr);
  pid_t process = fork();
  if (process != 0) return process;
  prctl(PR_SET_PDEATHSIG, SIGKILL);  // nothing is left of a test that is ended
  execvp(words[0], words.data());
  // Reached if exec fails. Plain exit would run the test's own exit handlers in the child.
  _exit(1);
}

bool Desktop::FindWindow(int& x, int& y, int& width, int& height) const {
  Window root, parent, *windows = nullptr;
  unsigned count = 0;
  XQueryTree(display, DefaultRootWindow(display), &root, &parent, &windows, &count);
  bool found = false;
  for (unsigned i = 0; i < count && !found; ++i) {
    XWindowAttributes window;
    // The first visible child of the root window is taken for the program's.
    found = XGetWindowAttributes(display, windows[i], &window) && window.map_state == IsViewable;
    x = window.x, y = window.y, width = window.width, height = window.height;
  }
  if (windows) XFree(windows);
  return found;
}

Pixels Desktop::Picture() const {
  int x = 0, y = 0;
  Pixels picture;
  if (!FindWindow(x, y, picture.width, picture.height)) return {};
  XImage* image = XGetImage(display, DefaultRootWindow(display), x, y, unsigned(picture.width),
                            unsigned(picture.height), AllPlanes, ZPixmap);
  if (!image) return {};
  picture.rgba.resize(size_t(picture.width) * size_t(picture.height) * 4);
  for (int row = 0; row < picture.height; ++row) {
    for (int column = 0; column < picture.width; ++column) {
      unsigned long pixel = XGetPixel(image, column, row);
      uint8_t* to = picture.At(column, row);
      // Shifts of 16, 8 and 0 give red, green and blue: 0x336699 becomes 0x33, 0x66, 0x99.
      for (int i = 0; i < 3; ++i) to[i] = uint8_t(pixel >> (16 - 8 * i));
      to[3] = 255;
    }
  }
  XDestroyImage(image);
  return picture;
}

void Desktop::Click(Vec2 at) const {
  int x = 0, y = 0, width = 0, height = 0;
  if (!FindWindow(x, y, width, height)) return;
  // X counts downwards from the top: in a window at y 10 with height 600, a place 100 above its
  // lower edge is at 510.
  XTestFakeMotionEvent(display, -1, x + int(at.x), y + height - int(at.y), CurrentTime);
  for (bool isDown : {true, false}) XTestFakeButtonEvent(display, 1, isDown, CurrentTime);
  XFlush(display);
}
