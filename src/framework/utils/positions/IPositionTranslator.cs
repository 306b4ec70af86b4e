namespace Tavu.Utils.PositionTranslator;

/// <summary>Takes points between the world, the view (0 to 1) and the screen (pixels). The z of the latter two is the distance in front of the camera.</summary>
public interface IPositionTranslator
{
    Vector3 WorldToViewport(Vector3 point);
    Vector3 ViewportToWorld(Vector3 point);
    Vector3 WorldToScreen(Vector3 point);
    Vector3 ScreenToWorld(Vector3 point);
}
