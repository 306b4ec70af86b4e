using System.Numerics;

namespace Engine.Hosting;

/// <summary>Input of tests and scripts, which comes in through the input stage as from real devices.</summary>
public abstract partial class SteppedHost
{
    public void Click(string path) => throw new System.NotImplementedException();
    public void Tap(Vector2 point) => throw new System.NotImplementedException();
    public void Drag(Vector2 from, Vector2 to, int frames = 10) => throw new System.NotImplementedException();
    public void Touch(int id, TouchPhase phase, Vector2 point) => throw new System.NotImplementedException();
    public void Wheel(float steps, Vector2 point) => throw new System.NotImplementedException();
    public void Press(Key key) => throw new System.NotImplementedException();
    public void Type(string text) => throw new System.NotImplementedException();
}
