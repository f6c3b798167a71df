// The picture sways in two slow waves.
uniform float time, _WaveX, _WaveY, _UVscaleX, _UVscaleY;
void main() {
  vec2 sway = vec2(sin(time + at.y * _WaveX * 6.2832), cos(time + at.x * _WaveY * 6.2832));
  // A little larger than the screen, so that its edges never show.
  vec2 room = vec2(_UVscaleX, _UVscaleY);
  color = vec4(texture(stage, mix(room, 1.0 - room, at) + sway * room).rgb, 1.0);
}
