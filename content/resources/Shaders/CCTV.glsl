// A security camera: pale, noisy, with lines that wander, and a coloured edge.
uniform float _Xoffset, _Yoffset, _Exp, _ClampValue, _Speed;
uniform vec4 _CctvColor, _LinesPlace;
uniform sampler2D _Lines;
void main() {
  vec3 seen = texture(stage, at).rgb;
  float light = dot(seen, vec3(0.299, 0.587, 0.114));
  vec2 line = vec2(0.5, fract(at.y * 3.0 + _Speed));
  float dark = max(texture(_Lines, _LinesPlace.xy + line * _LinesPlace.zw).r, _ClampValue);
  float noise = fract(sin(dot(floor(at * 400.0) + fract(_Speed * 97.0), vec2(12.9898, 78.233))) * 43758.5453);
  seen = mix(seen, vec3(light), 0.7) * dark + (noise - 0.5) * 0.08;
  float outside = clamp(length(at * 2.0 - 1.0) * _Xoffset + _Yoffset, 0.0, 1.0);
  color = vec4(mix(seen, _CctvColor.rgb, pow(outside, _Exp) * _CctvColor.a), 1.0);
}
