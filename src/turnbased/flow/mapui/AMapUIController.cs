using Tavu.View.Screen.Behaviour;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>Makes the pieces of interface that float over the map. The graphics of the map know no other side of them.</summary>
public abstract class AMapUIController : ScreenRootParentBehaviour
{
    public abstract IMapObjectUIController? CreateMapUI(IMapEntity forMapEntity);
}
