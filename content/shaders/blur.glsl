// Softens the picture. _Step is the distance of two samples in parts of the texture; with only one direction set, two
// draws, one along the rows and one along the columns, make a wide blur cheaply.
uniform vec2 _Step;
// Each 1 doubles the light.
uniform float _Exposure;

const int SampleCount = 20;

vec4 Paint() {
    vec4 sum = texture(_MainTex, uv);
    float weights = 1.0;
    // A spiral of equal areas, the samples fading outward.
    for (int i = 1; i <= SampleCount; ++i) {
        float angle = float(i) * 2.39996323;
        float radius = sqrt(float(i) / float(SampleCount));
        float weight = exp(-2.0 * radius * radius);
        sum += weight * texture(_MainTex, uv + 4.0 * radius * vec2(cos(angle), sin(angle)) * _Step);
        weights += weight;
    }
    vec4 soft = sum / weights;
    return vec4(min(soft.rgb * exp2(_Exposure), soft.a), soft.a) * color;
}
