/*
 * Writes small language files into the content folder and checks how Localization finds, replaces,
 * remembers and fills their texts. The constructor writes English and German and selects English
 * before each test. A test that adds files calls Restart afterwards so that they are taken in. The
 * chosen language is static state, which the tests change through Localization.Language.
 */
using System.Collections.Generic;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public class LocalizationTests : ContentFixture
{
    private const string English = "English (United States)";
    private const string German = "German (Germany)";

    public LocalizationTests()
    {
        // With two dollar signs only double braces insert a value, so {[what]} reaches the file as
        // typed.
        Write("texts/en-US.json", $$"""{ "@name": "{{English}}", "UIText/Hello": "Hello", "Unit/Bowman": "Bowman", "Tech/New": "New: {[what]}, {[what]}!" }""");
        Write("texts/de-DE.json", $$"""{ "@name": "{{German}}", "UIText/Hello": "Hallo", "Unit/Bowman": "Bogenschütze", "Tech/Old": "" }""");
        Localization.Language = English;
    }

    [Fact]
    public void A_term_without_a_text_in_the_language_is_shown_in_english_and_else_empty()
    {
        var changes = 0;
        Localization.LanguageChanged += () => changes++;
        Localization.Language = German;
        // Choosing the same language again raises no event, hence the single change counted below.
        Localization.Language = German;

        Assert.Equal("Hallo", Localization.Translate("UIText/Hello"));
        Assert.Equal("New: {[what]}, {[what]}!", Localization.Translate("Tech/New"));
        Assert.Equal("", Localization.Translate("Tech/Old"));
        Assert.Equal("", Localization.Translate(null));
        Assert.Equal("Hello", Localization.Translate("UIText/Hello", new TranslateOptions { Language = English }));
        Assert.Equal("Hallo", new LocalizedString("UIText/Hello"));
        Assert.False(Localization.Has("Tech/Old"));
        Assert.Equal([German, English], Localization.Languages);
        Assert.Equal(1, changes);
    }

    [Fact]
    public void A_folder_of_a_language_adds_to_its_file()
    {
        Write("texts/en-US/cards.json", """{ "Card/Bowman": "Bowman's card" }""");
        Restart();

        Assert.Equal([German, English], Localization.Languages);
        Assert.Equal("Hello", Localization.Translate("UIText/Hello"));
        Assert.Equal("Bowman's card", Localization.Translate("Card/Bowman"));
    }

    [Fact]
    public void The_language_is_remembered_for_the_next_start()
    {
        Localization.Language = German;
        Restart();
        Assert.Equal(German, Localization.Language);
    }

    [Fact]
    public void Placeholders_are_asked_for_each_time_and_values_are_not_searched_again()
    {
        var count = 0;
        var asked = new List<string>();
        var text = Localization.Fill("{[a]}{[b]} {[a]} {[", name =>
        {
            asked.Add(name);
            // The value for a holds {[b]} itself, which is not asked for again. For b the answer
            // is null, so its placeholder stays as typed, as does the unclosed {[ at the end.
            return name == "a" ? $"{{[b]}}{++count}" : null;
        });

        Assert.Equal("{[b]}1{[b]} {[b]}2 {[", text);
        Assert.Equal(["a", "b", "a"], asked);
        // The given value is a term here and is translated before it is put in.
        Assert.Equal("New: Bowman, Bowman!", Localization.Fill(Localization.Translate("Tech/New"), new Dictionary<string, string> { ["what"] = "Unit/Bowman" }));
    }

    [Fact]
    public void Mistakes_in_texts_are_told_with_their_line()
    {
        Write("texts/fr-FR.json", "{ \"@name\": \"French\",\n \"A\": 1,\n \"B\": \"b\", \"B\": \"c\" }");
        Restart();
        Host.Expect("texts/fr-FR.json:2: expected a text for the term 'A'");
        Host.Expect("texts/fr-FR.json:3: the term 'B' stands twice in this language");
        Localization.Language = "French";

        // The file is used despite its mistakes, and the first of the two texts holds.
        Assert.Equal("b", Localization.Translate("B"));
    }
}
