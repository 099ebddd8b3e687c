namespace Ardo.Engine;

/// <summary>Makes objects from the text format ".ui": windows, managers, effects, scenes.</summary>
public static class Templates
{
    /// <summary>
    /// Reads a template into an object that is there to be copied; it gets the file's name. Included files come from
    /// <paramref name="files"/>, asked by key without extension. What is wrong is told with its line and left out.
    /// </summary>
    public static Node Read(string key, string text, Func<string, string?> files, List<TemplateProblem> problems)
    {
        Node root = Node.Template(key[(key.LastIndexOf('/') + 1)..]);
        new TemplateBuilder(key, files, problems).Build(text, root, []);
        return root;
    }

    /// <summary>What is wrong in the file of styles.</summary>
    public static IReadOnlyList<TemplateProblem> StyleProblems => App.System<TemplateStyles>().Problems;
}
