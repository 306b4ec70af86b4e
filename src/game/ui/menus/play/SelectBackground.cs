using Engine.Rendering;
using Engine.Ui;

namespace UI.Menu;

/// <summary>The ground behind the isles: a storm lies over the hard campaign, with lightning now and then.</summary>
public sealed class SelectBackground : Component
{
    /// <summary>Whole seconds between two strikes.</summary>
    private const int ShortestPause = 6, LongestPause = 32;

    private static readonly int _sky = NameId.Of("_Sky"), _color = NameId.Of("_Color");

    /// <summary>None: something else shows the ground of the normal campaign.</summary>
    [Authored] private SceneObject? bgNormal;
    [Authored] private SceneObject bgHard = null!;
    /// <summary>Takes on the sky of the ground that is shown.</summary>
    [Authored] private Material? columnMat;
    /// <summary>Of the sky while there is no lightning.</summary>
    [Authored] private Color skyColorHard;

    private Material skyMatHard = null!;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        var isHard = AGame.Service<WorldManager>().CurrentModeDiff == WorldModeDiffType.Hard;
        bgNormal?.SetActive(!isHard);
        bgHard.SetActive(isHard);
        skyMatHard = bgHard.Require<Graphic>().Material!;
        // The last visit may have ended in a flash.
        Shine(1);
        if ((isHard ? bgHard : bgNormal)?.Get<Graphic>()?.Material is { } shown)
            columnMat?.SetColor(_sky, shown.GetColor(_sky));
        if (isHard)
            StartRoutine(Strike());
    }

    /// <summary>Each time a short flash and a long one.</summary>
    private IEnumerator Strike()
    {
        while (true)
        {
            yield return Wait.Seconds(GlobalRandom.Range(ShortestPause, LongestPause + 1));
            yield return Flash(GlobalRandom.Range(0.05f, 0.25f));
            yield return Flash(GlobalRandom.Range(0.6f, 1.3f));
            Shine(1);
        }
    }

    private IEnumerator Flash(float seconds)
    {
        for (var time = 0f; time < seconds;)
        {
            time += Clock.Delta;
            Shine(time / seconds);
            yield return null;
        }
    }

    /// <summary>The sky is white at 0, and all before it dark.</summary>
    private void Shine(float share)
    {
        skyMatHard.SetColor(_sky, Color.Lerp(Color.White, skyColorHard, share));
        skyMatHard.SetColor(_color, Color.Lerp(skyColorHard, Color.White, share));
    }
}
