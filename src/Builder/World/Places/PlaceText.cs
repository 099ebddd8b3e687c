namespace Ardo.Builder.World;

/// <summary>Reads a place's text. With "like=NAME" it begins with the land and the things of another one, for those who meet there for other reasons.</summary>
public static class PlaceText
{
    public static RecipeLine Read(string file)
    {
        var text = RecipeLine.Read(file)[0];
        if (text.Setting("like", "") is { Length: > 0 } name)
            text.Below.InsertRange(0, RecipeLine.Read(Path.Combine(Path.GetDirectoryName(file)!, name + ".txt"))[0].Below
                .Where(line => line.Word(0) != "zone"));
        return text;
    }
}
