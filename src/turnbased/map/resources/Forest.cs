using Engine.Animation;
using Tavu.TurnBasedGame.Map.GameActions;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map;

public sealed class Forest : BuildableMapObjectTemplate<ForestPersistentData>, IAddedToMapListener
{
    public override IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics)
    {
        var graphic = new RandomForestGraphic(worldGraphics);
        SetGraphic(graphic);
        return graphic;
    }

    public void OnAddedToMap(IGameWorld gameWorld) => ActionOnNewlyCreated(gameWorld);
    public void OnAddedToMapNewlyCreated(IGameWorld gameWorld) { }

    /// <summary>Both go right behind what is playing, so the camera is there before the trees rise.</summary>
    private void ActionOnNewlyCreated(IGameWorld gameWorld)
    {
        if (!this.IsGraphicVisible())
            return;
        gameWorld.MapSequencer.PrependMapEvent(new ObjectBuiltGameSAction(this, 0.25f, Ease.OutQuad), afterCurrentlyPlayingAction: true);
        gameWorld.MapSequencer.PrependMapEvent(new MoveCameraSAction(this, 0.3f, 10, Ease.InOutQuad), afterCurrentlyPlayingAction: true);
    }
}
