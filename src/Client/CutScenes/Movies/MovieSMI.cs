namespace Ardo.CutScenes;

/// <summary>A line below a film: its times in milliseconds, and its words or the id of its text.</summary>
public sealed class MovieSMI
{
    public int Number { get; set; }

    public string StartTime { get; set; } = "";

    public string EndTime { get; set; } = "";

    public string Text { get; set; } = "";
}
