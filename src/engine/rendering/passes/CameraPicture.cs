using Engine.Hosting;

namespace Engine.Rendering;

/// <summary>Makes the passes for one picture of a camera. Kept and used again, since pictures may be asked for while another is made.</summary>
internal sealed class CameraPicture(RenderingModule module)
{
    private readonly DrawPass _shadows = new() { IsShadow = true };
    private readonly PassBuilder _builder = new();

    public DrawPass Pass { get; } = new();

    /// <summary>Collects what the camera sees and, with a backend, draws it.</summary>
    public void Make(Camera camera, IDrawBackend? backend)
    {
        Pass.Camera = camera;
        Pass.View = camera.View;
        Pass.Projection = camera.Projection;
        Pass.Viewport = camera.PixelRect;
        Pass.Target = camera.Target.OrNull();
        var seen = Collect(Pass, camera.Layers);

        var sun = module.Sun;
        Pass.Light = sun.Light;
        if (sun.Shadows && seen is { } area)
        {
            var casters = MeasureCasters(camera.Layers) ?? area;
            Pass.Light = ShadowView.Fit(Pass, area, casters, _shadows);
            Collect(_shadows, camera.Layers);
            backend?.Draw(_shadows);
        }
        foreach (var overlay in module.Overlays) overlay.Collect(camera, Pass);
        backend?.Draw(Pass);
    }

    /// <summary>Fills a pass and gives the box around all that receives light in it.</summary>
    private Bounds? Collect(DrawPass pass, LayerMask layers)
    {
        pass.Items.Clear();
        pass.Instances.Clear();
        Bounds? lit = null;
        var frustum = new Frustum(pass.View * pass.Projection);
        _builder.Begin(pass);
        foreach (var renderer in module.Renderers.All)
        {
            if (!layers.Has(renderer.SceneObject.Layer) || (pass.IsShadow && !renderer.CastShadows)) continue;
            var bounds = renderer.Bounds;
            if (!frustum.Sees(bounds)) continue;
            renderer.Collect(_builder);
            if (renderer.ReceiveShadows && renderer.IsLit) lit = lit?.Including(bounds) ?? bounds;
        }
        _builder.Finish(pass);
        return lit;
    }

    private Bounds? MeasureCasters(LayerMask layers)
    {
        Bounds? all = null;
        foreach (var renderer in module.Renderers.All)
        {
            if (!renderer.CastShadows || !renderer.IsLit || !layers.Has(renderer.SceneObject.Layer)) continue;
            var bounds = renderer.Bounds;
            all = all?.Including(bounds) ?? bounds;
        }
        return all;
    }
}
