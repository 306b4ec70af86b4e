using Tavu.TurnBasedGame.Map.GameActions;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Map.Presentation;

/// <summary>A village shrinks away and leaves the match with its land.</summary>
public sealed class CityDestroyAction : DestroyOnMapSAction
{
    /// <param name="time">The shrinking takes half of it.</param>
    public CityDestroyAction(BaseCity city, AWorldGraphics worldGraphics, float time, bool playParticle) : base(city, worldGraphics, time, playParticle) =>
        StringID = "CityDestroy";
}
