// _Weight 0 leaves the picture as it is, 1 turns it into its negative.
uniform float _Weight;

vec4 Paint() {
    vec4 full = texture(_MainTex, uv);
    return vec4(mix(full.rgb, full.aaa - full.rgb, _Weight), full.a);
}
