// Softens the picture over _Strength pixels around each. It is drawn twice, which evens the samples out.
uniform float _Strength;

const int SampleCount = 16;

vec4 Paint() {
    vec2 reach = _Strength / vec2(textureSize(_MainTex, 0));
    vec4 sum = texture(_MainTex, uv);
    float weights = 1.0;
    // A spiral of equal areas, the samples fading outward.
    for (int i = 1; i <= SampleCount; ++i) {
        float angle = float(i) * 2.39996323;
        float radius = sqrt(float(i) / float(SampleCount));
        float weight = exp(-2.0 * radius * radius);
        sum += weight * texture(_MainTex, uv + radius * vec2(cos(angle), sin(angle)) * reach);
        weights += weight;
    }
    return sum / weights;
}
