namespace Ardo.Builder.Packing;

/// <summary>Puts sources that need no making, and all that the steps made, into the archives that the game reads.</summary>
public sealed class Packer(string content, string made, string output, IReadOnlyList<Step> steps)
{
    public void Pack(TextWriter log)
    {
        var builtin = new ArchiveWriter(Path.Combine(output, "builtin.ardo"), Path.Combine(made, "builtin.stamp"));
        AddTree(builtin, "builtin", "");
        builtin.AddFolder(Path.Combine(content, "fonts"), "fonts/");
        builtin.AddFolder(Path.Combine(content, "look"), "look/", ".ui");
        builtin.Write(log);
    }

    private void AddTree(ArchiveWriter archive, string folder, string prefix)
    {
        archive.AddFolder(Path.Combine(content, folder), prefix);
        foreach (Step step in steps) archive.AddFolder(Path.Combine(made, step.Name, folder), prefix);
    }
}
