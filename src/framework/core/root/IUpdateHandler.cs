namespace Tavu.Core.GlobalManager;

/// <summary>A registered service that is called once per frame.</summary>
public interface IUpdateHandler
{
    void Update();
}
