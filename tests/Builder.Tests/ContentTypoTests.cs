/*
 * Takes real content files of the project, misspells one word in one line and builds only the step
 * that is responsible for that file. A case passes if the build fails and the log names the file
 * with the right line. The rows therefore depend on the real content: if a word disappears from
 * its file, the test says so and the row needs another word.
 */
using Ardo.Builder.Checks;
using Ardo.Builder.Look;
using Ardo.Builder.Rows;
using Ardo.Builder.Sounds;
using Ardo.Builder.Texts;
using Xunit;

namespace Ardo.Builder.Tests;

/// <summary>Puts a typo into one file of each type that is written by hand, and checks that the build reports where it is.</summary>
public sealed class ContentTypoTests : IDisposable
{
    static readonly string s_content = ProjectFolder.Find("content");

    /// <summary>Files that the build needs as well, since the checked files refer to them.</summary>
    static readonly string[] s_beside =
        ["look/icons.txt", "look/sprites.txt", "sound/instruments.txt", PlaceCheck.Words, "bundle/cutscene/eleven.ui", "bundle/cutscene/kitchen.ui"];

    readonly ContentFolder m_content = new();

    public void Dispose() => m_content.Dispose();

    /// <summary>
    /// Each row holds a file, a correct word in it and the misspelling. The word must first occur
    /// in a line where the typo is really a fault, as only that line is changed; "label " has a
    /// space at its end to hit the word as a whole.
    /// </summary>
    [Theory]
    [InlineData("bundle/ardo/ardodata.json", "open_diamond", "open_diamnd")]
    [InlineData("bundle/ardo/ardodata.json", "\"Assassin\"", "\"Asassin\"")]
    [InlineData("bundle/ardo/uisound.json", "\"path\"", "\"pahth\"")]
    [InlineData("bundle/ardo/uisound.json", "ui_cancel", "ui_cancle")]
    [InlineData("bundle/ardo/titleSceneChange.json", "filePath", "filPath")]
    [InlineData("bundle/ardo/badge_lock_infos.txt", "MenuGuild", "MenuGild")]
    [InlineData("bundle/skybox/all/flare_sun.json", "Sharpness", "Sharpnes")]
    [InlineData("bundle/object_pool/common.txt", "Model", "Modle")]
    [InlineData("bundle/cutscene/eleven.timeline", "Lens=39", "Lenz=39")]
    [InlineData("bundle/cutscene/eleven.timeline", "TransformTrack", "WayTrak")]
    [InlineData("bundle/cutscene/eleven.timeline", "on=lisbet", "on=lisbeth")]
    [InlineData("bundle/ui/mail/ui_mail.ui", "label ", "lable ")]
    [InlineData("builtin/movies/ingame_play_movie/film.movie", "loading05", "laoding05")]
    [InlineData("builtin/version_data.json", "PatchGroup", "PatchGruop")]
    [InlineData("builtin/Common/json/cheat.json", "커스텀", "커스템")]
    [InlineData("fonts/faces.txt", "NotoSans-Regular", "NotoSans-Reglar")]
    [InlineData("look/sprites.txt", "fill", "fil")]
    [InlineData("look/baths@icons.txt", "ShakerOutline", "ShakrOutline")]
    [InlineData("look/scenes.txt", "scale=", "scael=")]
    [InlineData("sound/title.txt", "tempo=", "tmpo=")]
    [InlineData("sound/title.txt", "octave=", "octav=")]
    [InlineData("sound/instruments.txt", "decay=", "decya=")]
    [InlineData("tables/links", "character.", "charakter.")]
    [InlineData("tables/baths@item.txt", "meta_id", "meta_idd")]
    [InlineData("text/errors.txt", "notice", "notise")]
    [InlineData("world/places/pond.txt", "seed=", "sead=")]
    [InlineData("world/things.txt", "seed=", "sead=")]
    [InlineData("world/clothes.txt", "color=", "colr=")]
    [InlineData("world/hours.txt", "fog=", "fogg=")]
    [InlineData("world/travel.txt", "attack02", "atack02")]
    [InlineData("world/effects.txt", "gravity", "gravty")]
    [InlineData("world/skill_effects.txt", "burst", "brust")]
    public void A_misspelt_word_is_told_with_its_place(string file, string word, string misspelt)
    {
        // These come first because two of them, look/sprites.txt and sound/instruments.txt, are
        // also tested themselves: the misspelt copy must overwrite the correct one.
        foreach (string beside in s_beside) Write(beside);
        string[] lines = File.ReadAllLines(Path.Combine(s_content, file));
        // Lines that are comments are skipped, since a typo there would change nothing for the
        // build.
        int at = Array.FindIndex(lines, line => !line.TrimStart().StartsWith("//", StringComparison.Ordinal) && line.Contains(word));
        // FindIndex returns -1 if no line has the word; without this check the next line would
        // fail with a mere index error.
        Assert.True(at >= 0, $"{file} has no {word}");
        lines[at] = lines[at].Replace(word, misspelt);
        m_content.Write(file, string.Join('\n', lines));

        Assert.False(m_content.Build(StepFor(file)));
        // The index counts from 0 and messages count lines from 1, so index 4 is reported as (5).
        // Backslashes are replaced to make Windows paths match.
        Assert.Contains($"{file}({at + 1}): error: ", m_content.Log.Replace('\\', '/'));
    }

    void Write(string file) => m_content.Write(file, File.ReadAllText(Path.Combine(s_content, file)));

    /// <summary>
    /// The first pattern that fits wins, so the special cases must stay above the general ones:
    /// world/effects.txt before the rest of world, look/scenes.txt before look, and tables/links
    /// before the tables. What fits none, such as the JSON files, goes to RawFileCheck.
    /// </summary>
    static BuildStep StepFor(string file) => file.Split('/') switch
    {
        ["world", "places", ..] => new PlaceCheck(),
        ["world", "effects.txt" or "skill_effects.txt"] => new RawFileCheck(),
        ["world", ..] or ["look", "scenes.txt"] => new UnusedSettingCheck(),
        ["look", ..] => new AtlasStep(),
        ["sound", ..] => new SoundStep(),
        ["text", ..] => new TextStep(),
        ["tables", "links"] => new ReferenceCheck(),
        ["tables", ..] => new TablesStep(),
        [.., var name] when name.EndsWith(".ui", StringComparison.Ordinal) => new TemplateCheck(),
        _ => new RawFileCheck(),
    };
}
