// Black and white, as far as the value says.
uniform float _MonochromeValue;
void main() {
  vec3 seen = texture(stage, at).rgb;
  color = vec4(mix(seen, vec3(dot(seen, vec3(0.299, 0.587, 0.114))), _MonochromeValue), 1.0);
}
