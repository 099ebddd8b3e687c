namespace Ardo.Builder.World;

/// <summary>Reads a place's text. With "like=NAME" it begins with the land and the things of another one, for those who meet there for other reasons.</summary>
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
