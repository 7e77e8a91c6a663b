// Blurs the picture toward _RadialCenter, not at all within the inner radius and fully from the outer one on. Radii are
// shares of the picture's shorter side.
uniform vec2 _RadialCenter;
uniform float _Intensity;
uniform vec4 _SampleCountParams;
uniform float _InnerRadius;
uniform float _OuterRadius;
uniform float _FalloffPow;

vec4 Paint() {
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 way = _RadialCenter - uv;
    float radius = length(way * size) / min(size.x, size.y);
    float share = clamp((radius - _InnerRadius) / max(_OuterRadius - _InnerRadius, 0.0001), 0.0, 1.0);
    way *= 0.2 * _Intensity * pow(share, _FalloffPow);
    float offset = 0.0;
#ifdef USE_DITHER
    // Grain in place of visible steps.
    offset = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) - 0.5;
#endif
    vec4 sum = vec4(0.0);
    for (float i = 0.0; i < _SampleCountParams.x; ++i) {
        sum += texture(_MainTex, uv + way * (i + offset) * _SampleCountParams.z);
    }
    return sum * _SampleCountParams.y;
}
