using System.Collections.Generic;

namespace Engine.Rendering;

/// <summary>The enabled cameras. Depths may change and cameras be destroyed at any time, so the list is put right at each look; it is rarely wrong.</summary>
internal sealed class CameraList
{
    private readonly List<Camera> _cameras = [];

    public IReadOnlyList<Camera> InOrder
    {
        get
        {
            _cameras.RemoveAll(static c => c.IsDestroyed);
            for (var i = 1; i < _cameras.Count; i++)
            {
                var camera = _cameras[i];
                var place = i;
                for (; place > 0 && _cameras[place - 1].Depth > camera.Depth; place--)
                    _cameras[place] = _cameras[place - 1];
                if (place < i)
                    _cameras[place] = camera;
            }
            return _cameras;
        }
    }

    public void Add(Camera camera) => _cameras.Add(camera);
    public void Remove(Camera camera) => _cameras.Remove(camera);
}
