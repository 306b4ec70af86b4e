using Engine.Animation;
using Tavu.TurnBasedGame.Map.GameActions;

namespace Tavu.TurnBasedGame.Map;

/// <summary>Shows something new to the player, if it can be seen, as soon as what is playing has ended.</summary>
internal static class NewBuildingExtensions
{
    private const float RiseTime = 0.25f;

    public static void ShowRising(this IBuildableMapObject mapObject, IGameWorld gameWorld)
    {
        if (mapObject.IsGraphicVisible())
            gameWorld.MapSequencer.PrependMapEvent(new ObjectBuiltGameSAction(mapObject, RiseTime, Ease.OutQuad), afterCurrentlyPlayingAction: true);
    }

    /// <summary>What is put first on the track plays last, so the camera is there before the object rises.</summary>
    public static void ShowRisingAfterCamera(this IBuildableMapObject mapObject, IGameWorld gameWorld)
    {
        if (!mapObject.IsGraphicVisible())
            return;
        mapObject.ShowRising(gameWorld);
        gameWorld.MapSequencer.PrependMapEvent(MoveCameraSAction.Show(mapObject), afterCurrentlyPlayingAction: true);
    }
}
