namespace Ardo.Builder.World;

/// <summary>Writes the table rows of all zones. It asks for nothing but the ground, so it is quick.</summary>
public sealed class ZonesStep : Step
{
    public override string Name => "zones";

    public override IReadOnlyList<string> Sources => ["world/places", .. UnitBook.Tables, .. StepBook.Tables];

    public override Turn Turn => Turn.Brought;

    public override void Make(StepFiles files)
    {
        var zones = files.In("world/places", ".txt").AsParallel().Select(PlaceText.Read)
            .Where(text => text.Below.Any(l => l.Word(0) == "zone"))
            .SelectMany(text => Zone.In(new Place(text, (_, _) => Thing.None), text));
        new ZoneRows([.. zones.OrderBy(z => z.Id)], new(files), new(files)).Write(files);
    }
}
