/*
 * Walks one figure halfway to another in thirty frames, then lets it attack while the other
 * defends, and saves a picture after each of the two phases. Both figures come from the scene by
 * their place in the list of animators and are first turned to face each other. The last check
 * looks at how many entries the camera draws.
 */
using Engine.Animation;
using Engine.Hosting;
using Engine.Rendering;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>A piece of land in the sun, on which one swordsman walks up to another and strikes.</summary>
public class LandPicture : PictureFixture
{
    [ScreenTheory]
    [InlineData(1280, 720)]
    [InlineData(1600, 900)]
    [InlineData(1920, 1080)]
    [InlineData(2560, 1080)]
    public void A_swordsman_walks_and_strikes(int width, int height) => Play("LandPicture", width, height, host =>
    {
        var (attacker, target) = (Figure(host, 1), Figure(host, 2));
        // Measured once, before the walk, so thirty steps of a sixtieth each cover half the way:
        // from 6 apart, each step is 0.1 and 3 remain.
        var way = target.Transform.Position - attacker.Transform.Position;
        attacker.Transform.Rotation = Maths.LookRotation(way with { Y = 0 });
        target.Transform.Rotation = Maths.LookRotation(-way with { Y = 0 });

        attacker.SetFloat("Forward", 6);
        for (var i = 0; i < 30; i++)
        {
            attacker.Transform.Position += way * 0.5f / 30;
            host.Step();
        }
        Save(host, $"land-walk-{width}x{height}");

        attacker.SetFloat("Forward", 0);
        attacker.SetTrigger("Attack");
        target.SetBool("Defend", true);
        host.StepSeconds(0.3f);
        Save(host, $"land-strike-{width}x{height}");
        // Both bounds count as within the range.
        Assert.InRange(host.DrawList(SceneManager.FindFirst<Camera>()!).Count, 10, 99);
    });

    private static Animator Figure(SteppedHost host, int number)
    {
        var figures = new List<Animator>();
        SceneManager.FindAll(figures);
        return figures[number];
    }
}
