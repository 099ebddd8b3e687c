namespace Ardo.CutScenes;

/// <summary>A subtitle of a film: start and end in milliseconds, and the text or its id.</summary>
public sealed class MovieSMI
{
    public int Number { get; set; }

    public string StartTime { get; set; } = "";

    public string EndTime { get; set; } = "";

    public string Text { get; set; } = "";
}
