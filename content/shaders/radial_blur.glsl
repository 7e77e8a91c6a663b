// Draws the picture out toward _Center, which is in pixels from the middle. At _Strength 32 the samples reach a quarter
// of the way.
uniform vec2 _Center;
uniform float _Strength;
uniform float _SampleCount;

vec4 Paint() {
    vec2 way = vec2(0.5) + _Center / vec2(textureSize(_MainTex, 0)) - uv;
    vec4 sum = vec4(0.0);
    for (float i = 0.0; i < _SampleCount; ++i) {
        sum += texture(_MainTex, uv + way * _Strength / 128.0 * i / _SampleCount);
    }
    return sum / _SampleCount;
}
