using System;
using System.Numerics;
using Engine.Hosting;
using Engine.Ui;

namespace Engine.Rendering;

/// <summary>Makes the passes for one picture of a camera. Kept and used again, since pictures may be asked for while another is made.</summary>
internal sealed class CameraPicture(RenderingModule module)
{
    private readonly DrawPass _shadows = new() { IsShadow = true };
    private readonly PassBuilder _builder = new();
    private Bounds[] _boxes = [];

    public DrawPass Pass { get; } = new();

    /// <summary>Collects what the camera sees and, with a backend, draws it.</summary>
    public void Make(Camera camera, IDrawBackend? backend)
    {
        Pass.Camera = camera;
        Pass.View = camera.View;
        Pass.Projection = camera.Projection;
        Pass.Viewport = camera.PixelRect;
        Pass.Target = camera.Target.OrNull();
        var casters = Measure(camera.Layers);
        var seen = Collect(Pass, camera.Layers);

        var sun = module.Sun;
        Pass.Light = sun.Light;
        if (sun.Shadows && seen.Exists)
        {
            Pass.Light = ShadowView.Fit(Pass, seen.ToBounds(), casters.Exists ? casters.ToBounds() : seen.ToBounds(), _shadows);
            Collect(_shadows, camera.Layers);
            backend?.Draw(_shadows);
        }
        CanvasModule.Current.Collect(camera, Pass);
        backend?.Draw(Pass);
    }

    /// <summary>Lets go of what was drawn. The next picture with a sun may come much later, and a match that is over would stay until then.</summary>
    public void Forget()
    {
        foreach (var pass in (ReadOnlySpan<DrawPass>)[_shadows, Pass])
        {
            pass.Items.Clear();
            (pass.Camera, pass.Target) = (null!, null);
        }
        _builder.Forget();
    }

    /// <summary>Finds the box of each renderer, and the one around all that cast shadows.</summary>
    private Extent Measure(LayerMask layers)
    {
        var renderers = module.Renderers.All;
        if (_boxes.Length < renderers.Length)
            _boxes = new Bounds[renderers.Length * 2];
        var casters = new Extent();
        for (var i = 0; i < renderers.Length; i++)
        {
            var renderer = renderers[i];
            if (!IsIn(layers, renderer))
                continue;
            _boxes[i] = renderer.Bounds;
            if (renderer.CastShadows && renderer.IsLit)
                casters.Include(_boxes[i]);
        }
        return casters;
    }

    /// <summary>Fills a pass and gives the box around all that receives light in it.</summary>
    private Extent Collect(DrawPass pass, LayerMask layers)
    {
        pass.Items.Clear();
        pass.Instances.Clear();
        var lit = new Extent();
        var frustum = new Frustum(pass.View * pass.Projection);
        _builder.Begin(pass);
        var renderers = module.Renderers.All;
        for (var i = 0; i < renderers.Length; i++)
        {
            var renderer = renderers[i];
            if (!IsIn(layers, renderer) || (pass.IsShadow && !renderer.CastShadows) || !frustum.Sees(_boxes[i]))
                continue;
            renderer.Collect(_builder);
            if (renderer.ReceiveShadows && renderer.IsLit)
                lit.Include(_boxes[i]);
        }
        _builder.Finish(pass);
        return lit;
    }

    /// <summary>What was destroyed is listed until its last hook.</summary>
    private static bool IsIn(LayerMask layers, Renderer renderer) => !renderer.IsDestroyed && layers.Has(renderer.SceneObject.Layer);

    /// <summary>A growing box that is none at first.</summary>
    private struct Extent
    {
        private Vector3 _min, _max;

        public bool Exists { get; private set; }

        public void Include(in Bounds box)
        {
            _min = Exists ? Vector3.Min(_min, box.Min) : box.Min;
            _max = Exists ? Vector3.Max(_max, box.Max) : box.Max;
            Exists = true;
        }

        public readonly Bounds ToBounds() => Bounds.FromMinMax(_min, _max);
    }
}
