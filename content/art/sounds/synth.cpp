// Makes a sound of a score: synth SCORE WAV. README.md beside this file says how scores are written.
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <fstream>
#include <functional>
#include <map>
#include <numbers>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

namespace {

// Samples in a second for each side. The voices, the filters and the header of the file all count
// with it.
constexpr int rate = 44100;
// One full turn in radians, so that phases can be counted in whole waves.
constexpr double turn = 2 * std::numbers::pi;

// Notes are added up here without a limit; Write brings the sum into range.
struct Sample {
  float left = 0, right = 0;
};

// The same noise in every build.
class Noise {
 public:
  double operator()() {
    // A xorshift: from a start other than 0 it does not reach 0, where it would stay.
    state ^= state << 13, state ^= state >> 17, state ^= state << 5;
    // From 32 bits to a value between -1 and 1.
    return double(state) / 2147483648.0 - 1;
  }

 private:
  // Each new Noise starts here, so two notes with the same settings get the same noise.
  uint32_t state = 2463534242;
};

// Lets through what is lower than a frequency.
class LowPass {
 public:
  // The part of the way to the new value that is gone in one sample: about 0.12 at 900 Hz, more
  // for higher frequencies.
  explicit LowPass(double frequency) : share(1 - std::exp(-turn * frequency / rate)) {}
  // Keeps its last output, so it must be called once for each sample, in order, and each sound
  // needs its own.
  double operator()(double value) { return last += share * (value - last); }

 private:
  double share, last = 0;
};

// Key 69 is 440 Hz and twelve keys double it: 81 is 880 Hz, 60 about 262 Hz.
double Hertz(double key) { return 440 * std::pow(2, (key - 69) / 12); }
// Halved after each halfLife: 1 at the start, 0.25 after two of them.
double Fade(double t, double halfLife) { return std::exp2(-t / halfLife); }
// From nothing and back to nothing, so that no note clicks.
double Swell(double t, double length, double rise, double fall) {
  // With length 1, rise 0.1 and fall 0.2 it is 0.5 at 0.05 s, 1 in the middle, 0.5 again at 0.9 s
  // and 0 from 1 s on.
  return std::clamp(t / rise, 0.0, 1.0) * std::clamp((length - t) / fall, 0.0, 1.0);
}

// What one note sounds like: called for each sample with the seconds since it began.
using Voice = std::function<double(double t)>;
// Play makes a new voice for each note, because many voices keep a phase, a filter or a string
// between samples.
struct Instrument {
  double tail;  // seconds that it sounds on after its note
  std::function<Voice(double key, double length)> play;
};

// One wave shifts the phase of another. The shift fades three times as fast as the tone, so a note
// starts bright and ends nearly pure. A ratio that is not whole, such as 3.5, gives overtones out
// of tune, as metal has. The sound rises within 2.5 ms.
Voice Bell(double key, double ratio, double depth, double halfLife) {
  return [=, f = Hertz(key)](double t) {
    double shimmer = depth * Fade(t, halfLife / 3) * std::sin(turn * f * ratio * t);
    return 0.5 * Fade(t, halfLife) * std::min(1.0, t * 400) * std::sin(turn * f * t + shimmer);
  };
}

// Three sawtooth waves, the outer two a little flat and sharp, beat against each other like
// several players; the filter takes off their edge. It sounds 0.8 s past the note, so its
// instrument needs a tail at least that long.
Voice Bowed(double key, double length, double rise, double brightness) {
  return [=, f = Hertz(key), low = LowPass(brightness)](double t) mutable {
    double sum = 0;
    for (double detuned : {0.9965, 1.0, 1.0042}) {
      // The added part lets the three waves start at different points, else they would begin as
      // one loud wave.
      double phase = std::fmod(f * detuned * t + detuned * 40, 1.0);
      sum += 2 * phase - 1;
    }
    return 0.16 * low(sum) * Swell(t, length + 0.8, rise, 0.8);
  };
}

// A string is a ring of samples, one wave long, filled with softened noise: key 69 gets 100
// samples. At least two are needed, as each sample is averaged with its neighbour.
Voice Plucked(double key, double damping) {
  std::vector<double> string(size_t(std::max(2.0, rate / Hertz(key))));
  Noise noise;
  LowPass soft(Hertz(key) * 5);
  for (double& value : string) value = soft(noise());
  // The time is not used: each call moves on by one sample.
  return [=, at = size_t(0)](double) mutable {
    double now = string[at], next = string[(at + 1) % string.size()];
    // The average dulls the high overtones first, as on a real string. Damping under 1 lets the
    // rest die: 0.975 gives a much shorter note than 0.996.
    string[at] = damping * (now + next) / 2;
    at = (at + 1) % string.size();
    return 0.9 * now;
  };
}

// Seven overtones, the higher ones softer and shorter: the second starts at 1 / 3.4 of the first
// and fades in half the time.
Voice Hammered(double key) {
  return [=, f = Hertz(key)](double t) {
    double sum = 0;
    for (int n = 1; n <= 7; ++n) {
      // Stiff strings sound their overtones sharp: the seventh lies about 1 percent above seven
      // times the pitch.
      double stretched = f * n * std::sqrt(1 + 0.0004 * n * n);
      sum += std::sin(turn * stretched * t) * Fade(t, 1.1 / n) / (n * n * 0.8 + 0.2);
    }
    return 0.32 * sum * std::min(1.0, t * 250);
  };
}

// Air: noise whose pitch the key tells, rising by so many octaves.
Voice Rushing(double key, double length, double octaves) {
  Noise noise;
  return [=, low = 0.0, band = 0.0](double t) mutable {
    // With two octaves the pitch ends at four times its start. The limit keeps it well below half
    // the sample rate, where this filter can run away.
    double f = std::min(9000.0, Hertz(key) * std::exp2(octaves * t / length));
    double tuned = 2 * std::sin(std::numbers::pi * f / rate);
    // The order matters: band is worked out from the low of this same sample. Both live on from
    // call to call.
    low += tuned * band;
    band += tuned * (noise() - low - 0.5 * band);
    // The squared sine is 0 at the start and from the end of the note on, so these instruments
    // need no tail.
    return 0.5 * band * std::pow(std::sin(std::numbers::pi * std::min(1.0, t / length)), 2);
  };
}

Voice Struck(double key, double drop, double halfLife, double rattle) {
  Noise noise;
  return [=, f = Hertz(key), phase = 0.0, low = LowPass(2500)](double t) mutable {
    // The pitch changes, so the phase is added up sample by sample; pitch times t would jump. With
    // a drop of 3 it starts at four times the pitch and is at 2.5 times after 12 ms.
    phase += f * (1 + drop * Fade(t, 0.012)) / rate;
    double skin = std::sin(turn * phase) * Fade(t, halfLife);
    // The rattle fades three times as fast as the skin.
    return std::min(1.0, t * 1500) * (0.8 * skin + rattle * low(noise()) * Fade(t, halfLife / 3));
  };
}

Voice Shaken(double halfLife, double loudness) {
  Noise noise;
  return [=, low = LowPass(5000)](double t) mutable {
    double hiss = noise();
    // Noise less its low part leaves the high part, so no key is needed.
    return loudness * (hiss - low(hiss)) * Fade(t, halfLife) * std::min(1.0, t * 300);
  };
}

// The tail covers what a voice still sounds after its note: a pad falls until 0.8 s after and has
// 0.9. Plucked and hammered strings have no end of their own; Add cuts them off when the tail is
// over.
const std::map<std::string, Instrument> instruments = {
    {"harp", {2.5, [](double key, double) { return Plucked(key, 0.996); }}},
    {"muted", {0.5, [](double key, double) { return Plucked(key, 0.975); }}},
    {"piano", {2.5, [](double key, double) { return Hammered(key); }}},
    {"bell", {2.0, [](double key, double) { return Bell(key, 3.5, 1.2, 0.45); }}},
    {"celesta", {1.5, [](double key, double) { return Bell(key, 4, 0.5, 0.3); }}},
    {"ring", {0.3, [](double key, double) { return Bell(key, 1.41, 2.5, 0.12); }}},
    {"pad", {0.9, [](double key, double length) { return Bowed(key, length, 0.6, 900); }}},
    {"strings", {0.9, [](double key, double length) { return Bowed(key, length, 0.18, 2200); }}},
    {"bass",
     {0.3,
      [](double key, double length) -> Voice {
        // The upper octave fades first, and the whole sinks towards half its loudness while the
        // note is held.
        return [=, f = Hertz(key)](double t) {
          double tone = std::sin(turn * f * t) + 0.3 * std::sin(2 * turn * f * t) * Fade(t, 0.2);
          return 0.55 * tone * Swell(t, length + 0.2, 0.012, 0.2) * (0.5 + 0.5 * Fade(t, 0.5));
        };
      }}},
    {"flute",
     {0.2,
      [](double key, double length) -> Voice {
        Noise noise;
        return [=, f = Hertz(key), breath = LowPass(3000)](double t) mutable {
          // A tremble of the phase 5.2 times a second, which grows over the first half second.
          double tremble = 0.006 * std::min(1.0, t * 2) * std::sin(turn * 5.2 * t) * 12;
          double tone = std::sin(turn * f * t + tremble) + 0.2 * std::sin(2 * turn * f * t + tremble);
          return (0.3 * tone + 0.05 * breath(noise())) * Swell(t, length + 0.15, 0.06, 0.15);
        };
      }}},
    {"drop",  // a bubble: its pitch leaps up
     {0.1,
      [](double key, double length) -> Voice {
        return [=, f = Hertz(key), phase = 0.0](double t) mutable {
          // The pitch climbs one octave over the note and stays there, so here too the phase is
          // added up.
          phase += f * std::exp2(std::min(1.0, t / length)) / rate;
          return 0.6 * std::sin(turn * phase) * Swell(t, length + 0.05, 0.008, 0.05) * Fade(t, length);
        };
      }}},
    {"rush", {0.0, [](double key, double length) { return Rushing(key, length, 2); }}},
    {"wind", {0.0, [](double key, double length) { return Rushing(key, length, 0); }}},
    {"hiss",  // one note flows into the next
     {0.4,
      [](double key, double length) -> Voice {
        Noise noise;
        // Two filters leave a band from about a sixth of the key's pitch up to that pitch. The
        // rise of 0.4 s is as long as the fall after the note, so of two joined notes one gains
        // what the other loses: 0.1 s in, 0.25 and 0.75.
        return [=, low = LowPass(Hertz(key)), lower = LowPass(Hertz(key) / 6)](double t) mutable {
          double band = low(noise());
          return 0.6 * (band - lower(band)) * Swell(t, length + 0.4, 0.4, 0.4);
        };
      }}},
    {"kick", {0.4, [](double key, double) { return Struck(key, 3, 0.09, 0.1); }}},
    {"knock", {0.2, [](double key, double) { return Struck(key, 0.4, 0.03, 0.6); }}},
    {"thump", {0.5, [](double key, double) { return Struck(key, 1, 0.08, 0.0); }}},
    {"snare", {0.3, [](double key, double) { return Struck(key, 0.3, 0.05, 1.1); }}},
    {"hat", {0.1, [](double, double) { return Shaken(0.018, 0.35); }}},
    {"shaker", {0.2, [](double, double) { return Shaken(0.035, 0.25); }}},
};

// A letter, any sharps or flats, then the octave: C4 is 60, A4 is 69, Bb3 is 58. An empty note or
// another letter throws.
int KeyOf(const std::string& note) {
  static const std::map<char, int> steps = {{'C', 0}, {'D', 2}, {'E', 4}, {'F', 5},
                                            {'G', 7}, {'A', 9}, {'B', 11}};
  auto step = steps.find(note.empty() ? ' ' : note[0]);
  if (step == steps.end()) throw std::runtime_error("'" + note + "' is no note");
  size_t at = 1;
  int key = step->second;
  for (; at < note.size() && (note[at] == '#' || note[at] == 'b'); ++at) key += note[at] == '#' ? 1 : -1;
  // Without an octave the key is still above 0, which TonesOf needs: Cb gives 47, and 47 % 12 is
  // 11, where -1 would be no key.
  return key + 12 * (at < note.size() ? std::stoi(note.substr(at)) + 1 : 4);
}

// "Am7" or "F/A": its tones from the lowest.
std::vector<int> TonesOf(std::string chord) {
  // Steps above the root, in keys; no ending at all means a major chord.
  static const std::map<std::string, std::vector<int>> kinds = {{"", {0, 4, 7}},
                                                                {"m", {0, 3, 7}},
                                                                {"7", {0, 4, 7, 10}},
                                                                {"maj7", {0, 4, 7, 11}},
                                                                {"m7", {0, 3, 7, 10}},
                                                                {"6", {0, 4, 7, 9}},
                                                                {"sus4", {0, 5, 7}},
                                                                {"sus2", {0, 2, 7}},
                                                                {"add9", {0, 4, 7, 14}},
                                                                {"dim", {0, 3, 6}},
                                                                {"m6", {0, 3, 7, 9}},
                                                                {"m9", {0, 3, 7, 10, 14}},
                                                                {"maj9", {0, 4, 7, 11, 14}}};
  // The root is two characters long with a sharp or flat: Bb7 is Bb and 7.
  size_t root = chord.size() > 1 && (chord[1] == '#' || chord[1] == 'b') ? 2 : 1;
  auto kind = kinds.find(chord.substr(root));
  if (kind == kinds.end()) throw std::runtime_error("'" + chord + "' is no chord");
  std::vector<int> tones = kind->second;
  int key = KeyOf(chord.substr(0, root)) % 12;
  // Am7 has root 9 and becomes 9, 12, 16, 19: it is not folded back into one octave, so the tones
  // keep rising.
  for (int& tone : tones) tone += key;
  return tones;
}

using Bars = std::vector<std::vector<std::string>>;

// There is always at least one bar, so callers may take a remainder by their number. A | at the
// very end opens one more, empty bar.
Bars ReadBars(std::istream& words) {
  Bars bars(1);
  for (std::string word; words >> word;) {
    if (word == "|") {
      bars.emplace_back();
    } else {
      bars.back().push_back(word);
    }
  }
  return bars;
}

// Reads a score line by line and adds each note to the sound at once. So tempo, bars, loops and
// chords hold only for the instrument lines below them, while room and loudness are used in Write
// and may stand anywhere.
class Piece {
 public:
  explicit Piece(std::istream& score) {
    std::string line;
    for (int number = 1; std::getline(score, line); ++number) {
      // Whatever follows -- is a remark; a line with nothing else is skipped but still counted.
      std::istringstream words(line.substr(0, line.find("--")));
      std::string word;
      if (!(words >> word)) continue;
      try {
        Read(word, words);
      } catch (const std::exception& e) {
        throw std::runtime_error("line " + std::to_string(number) + ": " + e.what());
      }
    }
  }

  void Write(const std::string& path) {
    // The echoes make the sound louder, so they must be in before the peak is sought. They are
    // added to the sound itself, which is why a piece is written once.
    AddRoom();
    float peak = 0;
    double power = 0;
    for (const Sample& sample : sound) {
      peak = std::max({peak, std::abs(sample.left), std::abs(sample.right)});
      power += (sample.left * sample.left + sample.right * sample.right) / 2;
    }
    double gain = loudness / peak;
    // Music follows music: one piece is as loud as the other.
    bool isMusic = sound.size() > 20 * rate;
    // Music longer than 20 seconds is held to a mean level of 0.11, but not raised above its peak
    // limit. With a peak of 0.5, loudness 0.8 and a mean of 0.1, the gains are 1.6 and 1.1, and
    // 1.1 is taken.
    if (isMusic) gain = std::min(gain, 0.11 / std::sqrt(power / double(sound.size())));
    std::vector<int16_t> samples;
    for (const Sample& sample : sound) {
      // Left and right take turns, as the file wants them. With a loudness up to 1 the values fit
      // into 16 bits.
      for (float side : {sample.left, sample.right}) samples.push_back(int16_t(double(side) * gain * 32767));
    }
    std::ofstream file(path, std::ios::binary);
    // Writes each number with the width of its type, so the casts below decide the layout of the
    // header.
    auto put = [&](auto... numbers) {
      (file.write(reinterpret_cast<const char*>(&numbers), sizeof numbers), ...);
    };
    auto bytes = uint32_t(samples.size() * 2);
    // The size leaves out the first 8 bytes: 36 more of header, then the samples.
    file << "RIFF", put(bytes + 36), file << "WAVEfmt ";
    put(uint32_t(16), uint16_t(1), uint16_t(2), uint32_t(rate), uint32_t(rate * 4), uint16_t(4),
        uint16_t(16));
    file << "data", put(bytes);
    file.write(reinterpret_cast<const char*>(samples.data()), bytes);
    // A file that could not be opened is noticed here too, as the stream stays failed.
    if (!file) throw std::runtime_error("cannot write " + path);
  }

 private:
  void Read(const std::string& word, std::istream& words) {
    if (word == "tempo") {
      double beats;
      words >> beats;
      // A bar has four beats of 60 / tempo seconds: 120 gives 2 seconds.
      barSeconds = 240 / beats;
    } else if (word == "bars") {
      words >> bars;
    } else if (word == "room") {
      words >> room;
    } else if (word == "loudness") {
      words >> loudness;
    } else if (word == "loops") {
      loops = true;
    } else if (word == "chords") {
      chords = ReadBars(words);
    } else {
      Play(word, words);
    }
  }

  // harp 0.6 pan -0.3 octave 4 from 5 to 12 : 1 3 5 3 | ...
  void Play(const std::string& name, std::istream& words) {
    auto instrument = instruments.find(name);
    if (instrument == instruments.end()) throw std::runtime_error("there is no instrument '" + name + "'");
    double volume = 1;
    std::map<std::string, double> options = {
        {"pan", 0}, {"octave", 4}, {"from", 1}, {"to", bars}, {"swing", 0}};
    // The volume must come right after the name, before the options; only then can the words
    // behind it be read.
    words >> volume;
    for (std::string word; words >> word && word != ":";) {
      auto option = options.find(word);
      if (option == options.end() || !(words >> option->second))
        throw std::runtime_error("what is '" + word + "'?");
    }
    Bars pattern = ReadBars(words);
    // The score counts bars from 1 and includes the last: from 5 to 12 runs over 4 to 11.
    for (int bar = int(options["from"]) - 1; bar < int(options["to"]); ++bar) {
      // The pattern starts with the first bar played, not with the piece, and repeats until the
      // last.
      const auto& steps = pattern[size_t(bar - int(options["from"]) + 1) % pattern.size()];
      // The words share the bar evenly: four in a bar of 2 seconds get 0.5 each. An empty bar has
      // no steps and is silent.
      double step = barSeconds / double(steps.size());
      for (size_t i = 0; i < steps.size(); ++i) {
        if (steps[i] == "." || steps[i] == "-") continue;
        // Each - makes the note one step longer: in 1 - - 3 the first lasts three steps. It does
        // not reach over the end of the bar.
        size_t end = i + 1;
        while (end < steps.size() && steps[end] == "-") ++end;
        // Every second step comes late by a share of a step: swing 0.2 and steps of 0.5 s make 0.1
        // s.
        double late = i % 2 ? options["swing"] * step : 0;
        std::istringstream notes(steps[i]);
        // Notes joined by + sound together.
        for (std::string note; std::getline(notes, note, '+');) {
          double key = KeyAt(note, bar, int(options["octave"]));
          Add(instrument->second, key, bar * barSeconds + double(i) * step + late, double(end - i) * step,
              volume, options["pan"]);
        }
      }
    }
  }

  // A note by name, or the nth tone of the bar's chord, on into the next octaves.
  double KeyAt(const std::string& note, int bar, int octave) const {
    // For instruments that ignore the key, or that are just struck.
    if (note == "x") return 60;
    if (!std::isdigit(note[0])) return KeyOf(note);
    if (chords.empty()) throw std::runtime_error("there are no chords yet");
    // Chords go round from the first bar of the piece, wherever the instrument comes in. Only the
    // first word of each bar is its chord.
    const auto& names = chords[size_t(bar) % chords.size()];
    std::vector<int> tones = TonesOf(names.at(0));
    int number = std::stoi(note) - 1, count = int(tones.size());
    // Tone 5 of Am in octave 4: number 4 of three tones gives the second, 12, one octave up, so 12
    // + 12 * 6 = 84.
    return tones[size_t(number % count)] + 12 * (number / count + octave + 1);
  }

  void Add(const Instrument& instrument, double key, double at, double length, double volume, double pan) {
    Voice voice = instrument.play(key, length);
    auto whole = size_t(bars * barSeconds * rate), first = size_t(at * rate);
    auto count = size_t((length + instrument.tail) * rate);
    if (loops) {
      // A loop has exactly the length of its bars, so that it joins its own start; other sounds
      // grow with their last note.
      sound.resize(whole);
    } else if (sound.size() < first + count) {
      sound.resize(first + count);
    }
    // The squares of both sides add up to that of the volume, so a sound is as loud anywhere: pan
    // 0 gives each 0.71 of it. Pan goes from -1, all left, to 1.
    double left = volume * std::sqrt((1 - pan) / 2), right = volume * std::sqrt((1 + pan) / 2);
    for (size_t i = 0; i < count; ++i) {
      // The last 400 samples, 9 ms, fade out, so that a voice cut off in the middle does not
      // click.
      double t = double(i) / rate, out = std::min(1.0, double(count - i) / 400);
      double value = voice(t) * out;
      Sample& sample =
          sound[(first + i) % sound.size()];  // what sounds on at the end of a loop is heard at its start
      sample.left += float(left * value);
      sample.right += float(right * value);
    }
  }

  // The echoes of a room; a loop is heard as if it had already gone round once.
  void AddRoom() {
    if (room == 0) return;
    // Room for the echoes to die away after the last note. A loop must keep its length.
    if (!loops) sound.resize(sound.size() + size_t(rate * 1.2));
    // A ring of samples that gives back what went in one round earlier, and feeds a softer, duller
    // copy of it in again. The factor must stay under 1, or the echoes would grow.
    struct Echo {
      std::vector<double> line;
      size_t at = 0;
      LowPass soft{3500};
      double Next(double value) {
        double out = line[at];
        line[at] = value + 0.78 * soft(out);
        at = (at + 1) % line.size();
        return out;
      }
    };
    std::vector<Echo> left, right;
    // Between 29 and 37 ms, all different, so that the echoes do not fall together into one tone.
    // The right side is 23 samples longer, which makes the room sound wide.
    for (size_t samples : {1557, 1617, 1491, 1422, 1277, 1356}) {
      left.push_back({std::vector<double>(samples)});
      right.push_back({std::vector<double>(samples + 23)});
    }
    // For a loop, round 0 only fills the echoes and leaves the sound as it is; round 1 then starts
    // with the echoes of the end.
    for (int round = loops ? 0 : 1; round < 2; ++round) {
      for (Sample& sample : sound) {
        // Taken before the echoes are added to this sample, so they are fed with the dry sound.
        double in = (sample.left + sample.right) / 2, wetLeft = 0, wetRight = 0;
        for (Echo& echo : left) wetLeft += echo.Next(in);
        for (Echo& echo : right) wetRight += echo.Next(in);
        if (round == 0) continue;
        sample.left += float(room * wetLeft / 6);
        sample.right += float(room * wetRight / 6);
      }
    }
  }

  double barSeconds = 2, room = 0, loudness = 0.8;
  int bars = 1;
  bool loops = false;
  Bars chords;
  std::vector<Sample> sound;
};

}  // namespace

int main(int count, char** words) {
  try {
    if (count != 3) throw std::runtime_error("usage: synth SCORE WAV");
    std::ifstream score(words[1]);
    if (!score) throw std::runtime_error("cannot be read");
    Piece(score).Write(words[2]);
  } catch (const std::exception& e) {
    std::fprintf(stderr, "%s: %s\n", count > 1 ? words[1] : "synth", e.what());
    return 1;
  }
}
