/*
 * Puts a copy of the bard into an icon through CanvasMeshRenderer, lets it move for a moment and
 * takes one picture of the effects on the interface.
 */
using Tavu.CustomUI.CanvasMeshRendering;

namespace Larkmere.Tests.Pictures;

public class EffectsPicture : PictureFixture
{
    [ScreenFact]
    public void Elements_are_greyed_out_tinted_and_lit() => Play("EffectsPicture", 1600, 900, host =>
    {
        var bard = EngineObject.Copy(Assets.Load<SceneObject>("models/Bard")!);
        host.Find("Icons/Model")!.Require<CanvasMeshRenderer>().RootTransform = bard.Transform;
        host.StepSeconds(0.35f);
        Save(host, "effects");
    });
}
