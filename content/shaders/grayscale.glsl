// _Weight 0 leaves the picture as it is, 1 takes all its colors.
uniform float _Weight;

vec4 Paint() {
    vec4 full = texture(_MainTex, uv);
    return vec4(mix(full.rgb, vec3(dot(full.rgb, vec3(0.299, 0.587, 0.114))), _Weight), full.a);
}
