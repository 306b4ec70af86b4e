using Engine.Animation;
using Engine.Ui;

namespace UI.Menu.EquipView;

/// <summary>The grade of a card: full stars, and empty ones up to the highest grade.</summary>
public sealed class UpgradeStarsDisplay : AViewBehaviour
{
    private const string Full = "<sprite name=\"IconTalents\">", Empty = "<sprite name=\"StarEmpty\">";

    [Authored] private Text Stars = null!;

    /// <param name="baseCount">Those above it are new, and swell for a moment.</param>
    public void SetStars(int totalCount, int enabledCount, int baseCount)
    {
        Stars.Value = string.Concat(Enumerable.Range(0, totalCount).Select(i => i < enabledCount ? Full : Empty));
        if (enabledCount > baseCount)
            Stars.Transform.TweenPunchScale(new Vector3(0.3f), 0.4f, 6, 0.5f).RealTime();
    }

    /// <summary>Stands for the stars of a card that has none.</summary>
    public void SetWords(string words) => Stars.Value = words;
}
