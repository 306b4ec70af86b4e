/*
 * Lights a row of stars by count: the row gives each star its two flags, and the star switches its
 * own objects.
 */
using Engine.Animation;

namespace UI.Menu.EquipView;

/// <summary>Large stars that a card shall reach. New ones glow.</summary>
public sealed class StarRowDisplay : Component
{
    [Authored] private List<StarDisplay> Stars = [];

    public void SetStars(int totalCount, int enabledCount, int baseCount)
    {
        foreach (var (index, star) in Stars.Index())
        {
            star.SceneObject.SetActive(index < totalCount);
            // With counts 5, 3 and 2, index 2 glows; 3 and 4 also pass isNew, but stay dark
            // because they aren't full.
            star.Show(index < enabledCount, isNew: index >= baseCount);
        }
    }
}

public sealed class StarDisplay : Component
{
    [Authored] private SceneObject Full = null!;
    [Authored] private SceneObject Glow = null!;

    public void Show(bool isFull, bool isNew)
    {
        // Glow still holds the previous state here, so a star that already glows doesn't jump
        // again.
        if (isFull && isNew && !Glow.ActiveSelf)
            Transform.TweenPunchScale(new Vector3(0.3f), 0.4f, 3, 0.5f).RealTime();
        Full.SetActive(isFull);
        Glow.SetActive(isFull && isNew);
    }
}
