namespace Ardo.Builder.Sounds;

/// <summary>Writes the table of the dance game from the scores of its songs.</summary>
public sealed class DanceTableStep : BuildStep
{
    public override string Name => "dances";
    public override IReadOnlyList<string> Sources => ["sound"];
    public override BuildPhase Phase => BuildPhase.GeneratedTables;

    public override void Make(StepFiles files) => files.Write("tables/dances@funkyfunky.txt", DanceChart.Table(SoundStep.Scores(files)));
}
