using Ardo.Builder.World;

namespace Ardo.Builder.Checks;

/// <summary>
/// Reports words in the descriptions of zones and scenes (world/places) that <c>place_words.txt</c> doesn't list. No code reads such words, so they would be
/// ignored silently.
/// </summary>
public sealed class PlaceCheck : BuildStep
{
    public const string Words = "world/place_words.txt";

    const string Anything = "…";

    public override string Name => "place words";
    public override IReadOnlyList<string> Sources => [Words, "world/places"];
    public override BuildPhase Phase => BuildPhase.GeneratedTables;

    public override void Make(StepFiles files)
    {
        ContentLine known = ContentLine.Read(files.Source(Words))[0];
        foreach (ContentLine place in files.In("world/places", ".txt").SelectMany(ContentLine.Read)) Check(place, known, files);
    }

    static void Check(ContentLine line, ContentLine known, StepFiles files)
    {
        string name = line.Word(0);
        if (!known.Has(Anything))
        {
            IEnumerable<string> words = line.Words.Skip(1 + known.Words.Count(IsOwn)).Except(known.Words);
            foreach (string word in words.Concat(line.Settings.Except(known.Settings)))
                files.Report(line.Error($"\"{word}\" isn't allowed in a line \"{name}\"; place_words.txt lists what is"));
        }
        foreach (ContentLine inner in line.Children)
        {
            if (known.Children.Find(one => one.Word(0) == inner.Word(0) || one.Word(0) == Anything) is not { } form)
                files.Report(inner.Error($"a line \"{inner.Word(0)}\" isn't allowed below \"{name}\"; place_words.txt lists what is"));
            else if (form.Word(0) != Anything) Check(inner, form, files);
        }
    }

    /// <summary>Whether a word of place_words.txt is a placeholder for a name that each place chooses. Placeholders are in upper case.</summary>
    static bool IsOwn(string word) => char.IsAsciiLetterUpper(word[0]);
}
