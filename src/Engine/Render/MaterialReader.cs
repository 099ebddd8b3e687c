using System.Globalization;

namespace Ardo.Engine;

/// <summary>
/// Reads a material from text. The first line is "shader NAME". Each other line has a property's name and its value: numbers, a colour as "#RRGGBB", or "&amp;"
/// and a texture's key.
/// </summary>
sealed class MaterialReader() : AssetReader<Material>(".material")
{
    protected override Material Make(AssetFile file)
    {
        var lines = file.Text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        string shader = lines.FirstOrDefault(line => line.StartsWith("shader "))?[7..].Trim() ?? "unlit";
        var material = new Material(shader) { Name = file.Name };
        foreach (string line in lines)
        {
            if (line.Split(' ', 2) is [['_', ..] property, var value])
                Set(material, property, value.Trim(), file);
        }
        return material;
    }

    static void Set(Material material, string property, string value, AssetFile file)
    {
        if (value.StartsWith('&'))
            material.Set(property, file.Load<Texture>(value[1..]));
        else if (value.StartsWith('#') && Color.TryParse(value, out var color))
            material.Set(property, color);
        else
            material.Set(property, Numbers(value.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
    }

    static Vector4 Numbers(string[] words)
    {
        float At(int i) => i < words.Length ? float.Parse(words[i], CultureInfo.InvariantCulture) : 0;
        return new Vector4(At(0), At(1), At(2), At(3));
    }
}
