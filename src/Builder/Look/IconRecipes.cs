namespace Ardo.Builder.Look;

/// <summary>
/// Reads the icon recipes in look/icons.txt and look/SUBJECT@icons.txt. "[WxH …: layers]" begins a group and gives its recipe. Each row below is "sprite-name
/// icon word …"; {1}, {2} … in the recipe stand for the words after the sprite's name. "[FOLDER/ WxH …]" writes each icon as an image file into that folder
/// instead of the atlas.
/// </summary>
public static class IconRecipes
{
    public static IEnumerable<SpriteRecipe> Read(string file, SpriteRecipes book, Action<ContentError> report)
    {
        var recipes = new List<SpriteRecipe>();
        string? form = null;
        int number = 0;
        foreach (string raw in File.ReadLines(file))
        {
            number++;
            string line = raw.Trim();
            if (line.Length == 0 || line.StartsWith("//", StringComparison.Ordinal)) continue;
            if (line is ['[', .. var head, ']'])
            {
                form = head;
                continue;
            }
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            try
            {
                if (form == null) throw new ContentError(file, number, "a line \"[WIDTHxHEIGHT border overhang: layers]\" must stand above this one");
                if (words.Length < 2) throw new ContentError(file, number, $"the name of an icon must follow {words[0]}");
                if (IconShapes.Find(words[1]) == null)
                    throw new ContentError(file, number, $"{words[1]} is not in the icon set{IconShapes.Near(words[1])}");
                recipes.Add(book.Parse(Fill(form, words, file, number), file, number));
            }
            catch (ContentError error)
            {
                report(error);
            }
        }
        return recipes;
    }

    static string Fill(string form, string[] words, string file, int line)
    {
        string[] head = form.Split(' ', 2);
        string text = head[0].EndsWith('/') ? head[0] + words[0] + " " + head[1] : words[0] + " " + form;
        for (int i = 1; i < words.Length; i++) text = text.Replace($"{{{i}}}", words[i]);
        return text.Contains('{') ? throw new ContentError(file, line, $"{words[0]}: the recipe above needs more words than this line has") : text;
    }
}
