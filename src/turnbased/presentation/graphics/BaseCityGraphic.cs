using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map.Entities.Structures;

public interface IBaseCityGraphic : IMapEntityGraphic
{
    /// <param name="unit">The land was selected through a unit on it.</param>
    void OnSelectionChange(BaseCity city, bool selected, bool unit);

    /// <summary>The city's population has grown.</summary>
    void OnProgress();
}

/// <summary>The model of a city at its level. It has none yet.</summary>
public class BaseCityGraphic(AWorldGraphics worldGraphics) : AMapEntityGraphic, IBaseCityGraphic
{
    protected AWorldGraphics WorldGraphics { get; } = worldGraphics;

    public virtual void OnSelectionChange(BaseCity city, bool selected, bool unit) { }
    public virtual void OnProgress() { }
    public override void UpdateState(IVisualMapEntity visualMapEntity) { }
}
