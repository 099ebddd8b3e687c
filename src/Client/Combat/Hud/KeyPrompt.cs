namespace Ardo.Combat;

/// <summary>Shows the key or controller button for a command.</summary>
public sealed class KeyPrompt : Component
{
    /// <summary>Width of the key's frame while its label is measured, so that the label keeps its full font size.</summary>
    const int WIDEST = 200;

    static readonly string[] s_Digits = ["Zero", "One", "Two", "Three", "Four", "Five", "Six", "Seven", "Eight", "Nine"];

    public Command m_command;

    /// <summary>
    /// Index of the slot in its row. The slots of a row have consecutive commands, so the slot's command is <see cref="m_command"/> plus this index.
    /// </summary>
    public int m_nPlace;

    public Label m_lbKey = null!;

    static readonly Dictionary<string, string> s_captions = [];

    int m_nWidth;

    public Command Command => m_command + m_nPlace;

    /// <summary>Returns the label of the controller button or key for a command.</summary>
    public static string MarkOf(Command command) =>
        Input.ByController && Input.ControllerMarkOf(command) is { } mark ? mark : Caption(Input.KeyOf(command));

    /// <summary>Returns the short label of a key, as printed on the keyboard.</summary>
    internal static string Caption(string key) => key.Length == 1 ? Input.CapOf(key)
        : s_captions.TryGetValue(key, out string? caption) ? caption : s_captions[key] = CaptionOf(key);

    static string CaptionOf(string key)
    {
        int digit = Array.IndexOf(s_Digits, key);
        return digit >= 0 ? $"{digit}" : key.Replace("Left", "").Replace("Right", "").Replace("Control", "Ctrl");
    }

    protected override void OnCreated()
    {
        m_nWidth = Node.Get<Widget>()?.Width ?? 0;
        Watch(() => MarkOf(Command), Show);
    }

    void Show(string mark)
    {
        m_lbKey.Text = mark;
        if (Node.Get<Widget>() is not { } cap) return;
        cap.Width = WIDEST; // in a narrow cap, the label would shrink the text before it is measured
        cap.Width = Math.Max(m_nWidth, (int)m_lbKey.TextSize.X + 14);
    }
}
