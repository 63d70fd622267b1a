in vec2 vAt;
uniform sampler2D uPicture;
uniform vec2 uMiddle, uPart;
out vec4 color;
void main()
{
    color = texture(uPicture, (vAt - uMiddle) * uPart + 0.5);
}
