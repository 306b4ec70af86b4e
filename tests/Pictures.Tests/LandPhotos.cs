/*
 * Takes all photos in the constructor with the land's single camera, moving it from the whole view
 * to the isles and then to a figure. Take draws into a new texture each time, and Blurred makes
 * smaller, softer copies of the first one. The camera is destroyed at the end, so the open land
 * serves for one set of photos.
 */
using Engine.Animation;
using Engine.Rendering;

namespace Larkmere.Tests.Pictures;

/// <summary>Pictures of the land, taken once, for what stands before it: the menu's ground, isles on cards, a unit's portrait.</summary>
public sealed class LandPhotos
{
    /// <summary>Where the isles of the cards are looked at, on the ground.</summary>
    private static readonly Vector3[] Isles = [new(-22, 0, 12), new(-9, 0, 7), new(20, 0, -12), new(6, 0, -22)];

    public LandPhotos(int width, int height)
    {
        var camera = Camera.Main ?? SceneManager.FindFirst<Camera>()!;
        // Comes first, while the camera still has the place and angle that the scene gave it.
        Land = Take(camera, width, height);
        Soft = Blurred(Land, 2, 1);
        Blurry = Blurred(Land, 4, 4);

        var place = camera.Transform;
        camera.FieldOfView = 24;
        foreach (var isle in Isles)
        {
            // Only the place changes between isles; the camera keeps its rotation, so the same
            // offset brings each isle into view.
            place.Position = isle + new Vector3(0, 27, -26);
            Worlds.Add(Take(camera, 796, 516));
        }

        var figures = new List<Animator>();
        SceneManager.FindAll(figures);
        var figure = figures[0].Transform;
        figure.Rotation = Maths.Euler(0, 200, 0);
        place.Position = figure.Position + new Vector3(2, 9, -11);
        // Aims 1.2 above the figure's foot, so that the body and not the ground fills the middle.
        place.Rotation = Maths.LookRotation(figure.Position + new Vector3(0, 1.2f, 0) - place.Position);
        camera.FieldOfView = 20;
        Swordsman = Take(camera, 720, 780);
        EngineObject.DestroyNow(camera.SceneObject);
    }

    public Texture Land { get; }
    public Texture Soft { get; }
    public Texture Blurry { get; }
    public List<Texture> Worlds { get; } = [];
    public Texture Swordsman { get; }

    private static RenderTexture Take(Camera camera, int width, int height)
    {
        var picture = new RenderTexture(width, height);
        // The shape of the view follows the texture, otherwise the land would look stretched in
        // the nearly square portrait.
        camera.Aspect = (float)width / height;
        camera.Target = picture;
        camera.Render();
        return picture;
    }

    private static RenderTexture Blurred(Texture sharp, int smaller, int times)
    {
        RenderTexture small = new(sharp.Width / smaller, sharp.Height / smaller, 0), other = new(small.Width, small.Height, 0);
        var blur = new Material("Blur");
        RenderTexture.Copy(sharp, small);
        // Each round goes through pass 5 into the other texture and through pass 6 back, so the
        // result lies in the small one after any number of rounds. The radius grows with each:
        // four rounds use 1, 2, 3 and 4.
        for (var i = 0; i < times; i++)
        {
            blur.SetFloat("_Radius", i + 1);
            RenderTexture.Copy(small, other, blur, 5);
            RenderTexture.Copy(other, small, blur, 6);
        }
        return small;
    }
}
