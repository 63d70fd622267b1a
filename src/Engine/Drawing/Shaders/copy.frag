in vec2 vAt;
uniform sampler2D uPicture;
out vec4 color;
void main() { color = texture(uPicture, vAt); }
