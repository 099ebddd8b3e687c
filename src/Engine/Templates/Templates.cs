namespace Ardo.Engine;

/// <summary>Creates nodes from ".ui" templates: windows, managers, effects and scenes.</summary>
public static class Templates
{
    /// <summary>
    /// Creates a template node, named after the file. <paramref name="files"/> returns the text of an included file by its key without extension. Errors are
    /// added to <paramref name="problems"/>, and the faulty parts are left out.
    /// </summary>
    public static Node Read(string key, string text, Func<string, string?> files, List<TemplateProblem> problems)
    {
        Node root = Node.Template(key[(key.LastIndexOf('/') + 1)..]);
        new TemplateBuilder(key, files, problems).Build(text, root, []);
        return root;
    }

    /// <summary>Errors in the styles file.</summary>
    public static IReadOnlyList<TemplateProblem> StyleProblems => App.System<TemplateStyles>().Problems;
}
