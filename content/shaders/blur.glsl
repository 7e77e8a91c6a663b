#pragma passes 2
// Pass 0 blurs along the rows, pass 1 along the columns. _Step is the distance of two samples in parts of the texture.
uniform vec2 _Step;

vec4 Paint() {
    vec2 along = PASS == 0 ? vec2(_Step.x, 0.0) : vec2(0.0, _Step.y);
    // Nine weights of a bell curve in five reads: between two texels the card mixes both.
    vec4 sum = texture(_MainTex, uv) * 0.2270270270;
    sum += (texture(_MainTex, uv + along * 1.3846153846) + texture(_MainTex, uv - along * 1.3846153846)) * 0.3162162162;
    sum += (texture(_MainTex, uv + along * 3.2307692308) + texture(_MainTex, uv - along * 3.2307692308)) * 0.0702702703;
    return sum * color;
}
