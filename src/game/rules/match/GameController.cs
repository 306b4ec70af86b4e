using Tavu.Utils.Pools;

namespace Map.Rules;

/// <summary>Stands on the root of the match's scene, gives the match its pools and leads the back key.</summary>
public class GameController : AGameController
{
    private readonly SceneObjectPools _pools = new();

    public override bool OnBackKeyPressed() => GameStateController.OnBackKeyPressed();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AGame.RegisterService(_pools);
    }

    protected override void WhenDestroyed()
    {
        if (AGame.HasInstance)
        {
            AGame.UnregisterService(_pools);
            _pools.DestroyAllPools();
        }
        base.WhenDestroyed();
    }
}
