using Ardo.Builder.World;

namespace Ardo.Builder.Checks;

/// <summary>Makes nothing: refuses what a place says and nothing reads, for it would only be left out. <c>place_words.txt</c> tells what may be said.</summary>
public sealed class PlaceCheck : Step
{
    public const string Words = "world/place_words.txt";

    const string Anything = "…";

    public override string Name => "place words";
    public override IReadOnlyList<string> Sources => [Words, "world/places"];
    public override Turn Turn => Turn.Brought;

    public override void Make(StepFiles files)
    {
        RecipeLine known = RecipeLine.Read(files.Source(Words))[0];
        foreach (RecipeLine place in files.In("world/places", ".txt").SelectMany(RecipeLine.Read)) Check(place, known, files);
    }

    static void Check(RecipeLine line, RecipeLine known, StepFiles files)
    {
        string name = line.Word(0);
        if (!known.Has(Anything))
        {
            IEnumerable<string> words = line.Words.Skip(1 + known.Words.Count(IsOwn)).Except(known.Words);
            foreach (string word in words.Concat(line.Settings.Except(known.Settings))) files.Report(line.Fault($"a {name} has no \"{word}\""));
        }
        foreach (RecipeLine inner in line.Below)
        {
            if (known.Below.Find(one => one.Word(0) == inner.Word(0) || one.Word(0) == Anything) is not { } form)
                files.Report(inner.Fault($"a {name} has no line \"{inner.Word(0)}\""));
            else if (form.Word(0) != Anything) Check(inner, form, files);
        }
    }

    /// <summary>It stands for a word that the place chooses.</summary>
    static bool IsOwn(string word) => char.IsAsciiLetterUpper(word[0]);
}
