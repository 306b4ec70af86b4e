/*
 * Saves one picture of the effects scene after 0.35 seconds, to be judged by eye.
 */
using Engine.Tests;

namespace Larkmere.Tests.Pictures;

public class EffectsPicture : PictureFixture
{
    [ScreenFact]
    public void Elements_are_greyed_out_tinted_and_lit() => Play("EffectsPicture", 1600, 900, host =>
    {
        host.StepSeconds(0.35f);
        Save(host, "effects");
    });
}
