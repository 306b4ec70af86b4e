/*
 * Checks that a picture is made once per key and dropped only when no image shows it and newer
 * pictures need its room.
 */
using Engine.Rendering;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class SharedPicturesTests : HostFixture
{
    [Fact]
    public void A_picture_is_taken_once_and_goes_only_when_nobody_shows_it_and_its_room_is_needed()
    {
        // The window is switched off, so an image counts as showing its picture even while hidden.
        var window = new SceneObject("Window");
        window.SetActive(false);
        var shown = new SceneObject("Image", window.Transform, true).Add<RawImage>();
        shown.Texture = Get("shown");
        var left = Get("left");
        Assert.Same(left, Get("left"));

        for (var other = 0; other < 10; other++)
            Get(other);
        Host.Step();

        Assert.Same(shown.Texture, Get("shown"));
        Assert.False(left.Exists());
        Assert.NotSame(left, Get("left"));
    }

    private static RenderTexture Get(object key) => SharedPictures.Get(key, () => new RenderTexture(1000, 1000));
}
