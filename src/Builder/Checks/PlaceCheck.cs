using Ardo.Builder.World;

namespace Ardo.Builder.Checks;

/// <summary>Makes nothing: refuses what a place says and nothing reads, for it would only be left out. <c>place_words.txt</c> tells what may be said.</summary>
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

    /// <summary>It stands for a word that the place chooses.</summary>
    static bool IsOwn(string word) => char.IsAsciiLetterUpper(word[0]);
}
