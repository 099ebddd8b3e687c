namespace Ardo.Builder.World;

/// <summary>
/// Reads the text of a place. With "like=NAME" it also includes the terrain and objects of another place, so that two zones can share the same surroundings.
/// </summary>
public static class PlaceReader
{
    public static ContentLine Read(string file)
    {
        var text = ContentLine.Read(file)[0];
        if (text.Setting("like", "") is { Length: > 0 } name)
            text.Children.InsertRange(0, ContentLine.Read(Path.Combine(Path.GetDirectoryName(file)!, name + ".txt"))[0].Children
                .Where(line => line.Word(0) != "zone"));
        return text;
    }
}
