using Engine.Rendering;

namespace Map.Presentation;

/// <summary>Now and then a few larks fly over the land that is seen. The first of its children leads, the others keep their places.</summary>
public sealed class Larks : Component
{
    /// <summary>In units of the world.</summary>
    [Authored] public float Height = 7;
    /// <summary>In units a second.</summary>
    [Authored] public float Speed = 6;
    /// <summary>Between two flights, in seconds.</summary>
    [Authored] public float Pause = 16;

    private readonly RandomXS _random = new(77);
    private float _wait = 8;
    private float _wayLeft;

    protected override void EachFrame()
    {
        base.EachFrame();
        if (_wayLeft > 0)
            Fly();
        else if ((_wait -= Clock.Delta) < 0 && Camera.Main is { Orthographic: true } camera)
            Begin(camera);
    }

    /// <summary>From one side of the picture to the other, a little slantwise.</summary>
    private void Begin(Camera camera)
    {
        var middle = camera.Transform.Position;
        middle -= camera.Transform.Forward * ((middle.Y - Height) / camera.Transform.Forward.Y);
        var (width, height) = (camera.OrthographicSize * camera.Aspect + 6, camera.OrthographicSize);
        var side = _random.NextFloat() < 0.5f ? -1 : 1;
        var start = middle + new Vector3(side * width, 0, (_random.NextFloat() - 0.5f) * height);
        var end = middle + new Vector3(-side * width, 0, (_random.NextFloat() - 0.5f) * height);
        Transform.Position = start;
        Transform.Rotation = Maths.LookRotation(end - start, Vector3.UnitY);
        _wayLeft = Vector3.Distance(start, end);
        Show(true);
    }

    private void Fly()
    {
        var step = Speed * Clock.Delta;
        Transform.Position += Transform.Forward * step;
        _wayLeft -= step;
        if (_wayLeft > 0)
            return;
        _wait = Pause * (0.6f + _random.NextFloat() * 0.8f);
        Show(false);
    }

    private void Show(bool isSeen)
    {
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).SceneObject.SetActive(isSeen);
    }
}
