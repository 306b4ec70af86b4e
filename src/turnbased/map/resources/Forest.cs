/*
 * Gives a forest a new RandomForestGraphic and starts its rising in OnAddedToMap;
 * OnAddedToMapNewlyCreated does nothing.
 */
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map;

public sealed class Forest : BuildableMapObjectTemplate<ForestPersistentData>, IAddedToMapListener
{
    public override IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics) => SetNewGraphic(new RandomForestGraphic(worldGraphics));

    public void OnAddedToMap(IGameWorld gameWorld) => this.ShowRisingAfterCamera(gameWorld);
    public void OnAddedToMapNewlyCreated(IGameWorld gameWorld) { }
}
