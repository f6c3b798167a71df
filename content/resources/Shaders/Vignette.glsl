// The edges sink into a colour: how far out it begins, and how suddenly.
uniform float _Xoffset, _Yoffset, _Exp;
uniform vec4 _VignetteColor;
void main() {
  float outside = clamp(length(at * 2.0 - 1.0) * _Xoffset + _Yoffset, 0.0, 1.0);
  color = vec4(mix(texture(stage, at).rgb, _VignetteColor.rgb, pow(outside, _Exp) * _VignetteColor.a), 1.0);
}
