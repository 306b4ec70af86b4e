/*
 * Follows a ModelImage through its life: while its object is active it shows a copy of the
 * template through a camera that draws into a texture, and switching it off removes both. The test
 * finds that camera by its target, so no other camera may have one.
 */
using System.Linq;
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class ModelImageTests : HostFixture
{
    [Fact]
    public void The_model_stands_before_its_own_camera_while_the_image_is_seen()
    {
        var template = new SceneObject("Tree");
        var builder = new MeshBuilder();
        builder.Box(new Vector3(1, 4, 1));
        template.Add<MeshFilter>().SharedMesh = builder.ToMesh("Tree");
        template.Add<MeshRenderer>();
        // The template itself is switched off, so a single draw below can only come from the copy.
        template.SetActive(false);

        var canvas = new SceneObject("Canvas", null, true);
        canvas.Add<Canvas>();
        var image = new SceneObject("Image", canvas.Transform, true).Add<ModelImage>();
        image.RectTransform.SizeDelta = new Vector2(100, 50);
        image.Template = template;
        Host.Step(2);

        var model = image.Model!;
        Assert.NotSame(template, model);
        var camera = Camera.All.Single(c => c.Target.Exists());
        // The texture takes the shape of the element, 100 by 50, so the model is not stretched.
        Assert.Equal(2, (float)camera.Target!.Width / camera.Target.Height);
        Assert.Single(Host.DrawList(camera));
        // A point 4 up in the model must land in the upper part of the picture without leaving it.
        var top = camera.WorldToViewport(model.Transform.ToWorld(new Vector3(0, 4, 0)));
        Assert.InRange(top.Y, 0.6f, 1);

        image.SceneObject.SetActive(false);
        Host.Step();
        Assert.False(model.Exists());
        Assert.DoesNotContain(Camera.All, c => c.Target.Exists());
    }
}
