/*
 * Turns the JSON sound recipes of the content folders into Sound objects that are shared by name.
 * The first use of Load or Names reads all the files into one table, which is then kept. Load
 * wraps a recipe without rendering it; the samples are made later, when the Sound is asked for
 * them. ReleaseUnused drops the samples of sounds that are not playing, while the Sound objects
 * themselves stay.
 */
using System;
using System.Collections.Generic;
using System.IO;

namespace Engine.Audio;

/// <summary>The recipes in content/sounds, read when the first sound is asked for.</summary>
internal sealed class SoundLibrary(IReadOnlyList<string> folders) : IAssetSource
{
    private readonly Dictionary<string, Sound> _sounds = [];
    private Dictionary<string, SoundRecipe>? _recipes;

    public Type Kind => typeof(Sound);
    public IEnumerable<string> Names => Recipes.Keys;

    public EngineObject? Load(string name)
    {
        // An unknown name gives null and is not remembered. Find goes along because the parts of a
        // recipe may play other recipes by name.
        if (!_sounds.TryGetValue(name, out var sound) && Find(name) is { } recipe)
            _sounds[name] = sound = new Sound(name, () => new SoundRenderer(recipe, Find));
        return sound;
    }

    public void ReleaseUnused()
    {
        foreach (var sound in _sounds.Values)
            if (!SoundModule.Current.IsPlaying(sound))
                sound.Forget();
    }

    private Dictionary<string, SoundRecipe> Recipes => _recipes ??= ReadAll();

    private SoundRecipe? Find(string name) => Recipes.GetValueOrDefault(name);

    private Dictionary<string, SoundRecipe> ReadAll()
    {
        var recipes = new Dictionary<string, SoundRecipe>();
        foreach (var (file, shown) in ContentFiles.In(folders, "sounds", ".json"))
        {
            // Caught file by file, so a broken one is reported and the rest are still read.
            try
            {
                Read(JsonContent.Parse(File.ReadAllBytes(file), new ContentPlace(shown, 1)), recipes);
            }
            catch (ContentError error)
            {
                Report(error.Place, error.Message);
            }
        }
        // Checked only now, since a part may play a sound from a file that is read later.
        foreach (var (name, recipe) in recipes)
            foreach (var part in recipe.Parts)
                if (part.Play != "" && !recipes.ContainsKey(part.Play))
                    Report(new ContentPlace("sounds", 0), $"{name} plays '{part.Play}', which is no sound{Spelling.Hint(part.Play, recipes.Keys)}");
        return recipes;
    }

    private static void Read(ContentValue file, Dictionary<string, SoundRecipe> into)
    {
        foreach (var written in file.Items)
        {
            var recipe = (SoundRecipe)PlainObjects.Read(written, typeof(SoundRecipe), AssetsModule.Current.Library);
            if (!into.TryAdd(written.Name, recipe))
                Report(written.Place, $"another sound has the name '{written.Name}'");
        }
    }

    private static void Report(ContentPlace place, string message) => AssetsModule.Current.ReportOnce(new ContentProblem(place, message));
}
