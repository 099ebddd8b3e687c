namespace Ardo.Builder.World;

/// <summary>Writes the table rows of all zones. It needs only the terrain of the places, not their objects, so it is quick.</summary>
public sealed class ZoneRowsStep : BuildStep
{
    public override string Name => "zones";

    public override IReadOnlyList<string> Sources => ["world/places", .. UnitIds.Tables, .. DungeonSteps.Tables];

    public override BuildPhase Phase => BuildPhase.GeneratedTables;

    public override void Make(StepFiles files)
    {
        var zones = files.In("world/places", ".txt").AsParallel().Select(PlaceReader.Read)
            .Where(text => text.Children.Any(l => l.Word(0) == "zone"))
            .SelectMany(text => Zone.In(new Place(text, (_, _) => Prop.None), text));
        new ZoneRows([.. zones.OrderBy(z => z.Id)], new(files), new(files)).Write(files);
    }
}
