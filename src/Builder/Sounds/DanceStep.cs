namespace Ardo.Builder.Sounds;

/// <summary>Writes the table of what is danced to the songs.</summary>
public sealed class DanceStep : Step
{
    public override string Name => "dances";
    public override IReadOnlyList<string> Sources => ["sound"];
    public override Turn Turn => Turn.Brought;

    public override void Make(StepFiles files) => files.Write("tables/dances@funkyfunky.txt", Dance.Table(SoundStep.Scores(files)));
}
