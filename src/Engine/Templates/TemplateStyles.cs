namespace Ardo.Engine;

/// <summary>The styles in <c>look/styles.ui</c>: named groups of settings that widgets share.</summary>
sealed class TemplateStyles : EngineSystem
{
    const string File = "look/styles.ui";

    readonly Dictionary<string, List<TemplateSetting>> m_styles = [];

    public TemplateStyles()
    {
        List<TemplateLine> rows = new TemplateParser(File, Problems).Parse(System.IO.File.ReadAllText(Path.Combine(AppContext.BaseDirectory, File)));
        foreach (TemplateLine row in rows)
        {
            List<TemplateSetting> settings = [];
            if (row.Kind != TemplateLineKind.Style) Problems.Add(new(File, row.Number, "a row starts with \"@\" and its name"));
            else if (!Add(row.Settings, settings)) Problems.Add(new(File, row.Number, $"@{row.Name} names a style that is not above it"));
            m_styles[row.Name] = settings;
        }
    }

    public List<TemplateProblem> Problems { get; } = [];

    public IReadOnlyList<TemplateSetting>? Find(string name) => m_styles.GetValueOrDefault(name);

    /// <summary>
    /// Adds settings to a list and replaces style names by the settings of the style. Later settings override earlier ones. Returns false if a style is
    /// unknown.
    /// </summary>
    public bool Add(IEnumerable<TemplateSetting> settings, List<TemplateSetting> to)
    {
        bool known = true;
        foreach (TemplateSetting setting in settings)
        {
            if (setting.Key != "@") to.Add(setting);
            else if (Find(setting.Value) is { } style) to.AddRange(style);
            else known = false;
        }
        return known;
    }
}
