/*
 * Checks how images share and hand on materials while they are being painted. The constructor sets
 * up the manager with its two materials, and Paint makes an image that is already at a given stage
 * when it becomes active. The tests then move PaintParameter, step the host so that the change
 * reaches the material, and compare material references to see who holds which.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.Render;
using Xunit;

namespace Larkmere.Tests.Presentation;

/// <summary>Images that appear as if painted.</summary>
public class PaintTests : GameFixture
{
    private readonly PaintMaterialsManager _materials;

    public PaintTests()
    {
        var manager = new SceneObject("Materials");
        // Kept inactive until both materials are set, so the manager does not start without them.
        manager.SetActive(false);
        _materials = manager.Add<PaintMaterialsManager>();
        (_materials.PaintMaterial, _materials.UIColorizedMaterial) = (new Material("Interface/Paint"), new Material("Interface/Colorized"));
        manager.SetActive(true);
    }

    [Fact]
    public void While_it_is_painted_an_image_has_a_material_of_its_own_which_the_next_one_gets()
    {
        var first = Paint(0.5f);
        var own = first.Image!.Material!;
        Assert.NotSame(_materials.PaintMaterial, own);
        Host.Step();
        Assert.Equal(0.5f, own.GetFloat("_BlendParam"));

        // At 1 the painting is over: the image changes to the shared colorized material, and the
        // one it had to itself is free for the next image.
        first.PaintParameter = 1;
        Host.Step();
        Assert.Same(_materials.UIColorizedMaterial, first.Image.Material);
        Assert.Same(own, Paint(0).Image!.Material);
    }

    [Fact]
    public void Destroyed_images_give_their_material_back_and_linked_ones_follow()
    {
        var source = Paint(0.2f);
        var linked = NewImage().Add<LinkedPaintAnim>();
        linked.Link(source);
        source.PaintParameter = 0.7f;
        Host.Step();
        Assert.Equal(0.7f, linked.Image!.Material!.GetFloat("_BlendParam"));

        // Remembered before the image is destroyed, to recognise the same material when a new
        // image receives it.
        var own = source.Image!.Material;
        EngineObject.Destroy(source.SceneObject);
        Host.Step(2);
        Assert.Equal(0, linked.PaintParameter);
        Assert.Same(own, Paint(0).Image!.Material);
    }

    private static PaintAnim Paint(float parameter)
    {
        var image = NewImage();
        image.SetActive(false);
        var paint = image.Add<PaintAnim>();
        paint.PaintParameter = parameter;
        image.SetActive(true);
        return paint;
    }

    private static SceneObject NewImage()
    {
        var image = new SceneObject("Image", null, rect: true);
        image.Add<Image>();
        return image;
    }
}
