namespace Ardo.Combat;

/// <summary>Shows the key or controller button that triggers a command. Hidden while none is assigned.</summary>
public sealed class KeyPrompt : Component
{
    /// <summary>Width of the key's frame while its label is measured, so that the label keeps its full font size.</summary>
    const int WIDEST = 200;

    static readonly string[] s_Digits = ["Zero", "One", "Two", "Three", "Four", "Five", "Six", "Seven", "Eight", "Nine"];

    public int m_nButton;

    /// <summary>
    /// Index of the slot in its row. The slots of a row have consecutive commands, so the slot's command is <see cref="m_nButton"/> plus this index.
    /// </summary>
    public int m_nPlace;

    public Label m_lbKey = null!;

    static readonly Dictionary<string, string> s_captions = [];

    int m_nWidth;

    /// <summary>Returns the label of the controller button or key for a command; null when none is assigned.</summary>
    public static string? MarkOf(int button) =>
        Input.ByController && Input.ControllerMarkOf(button) is { } mark ? mark : Input.KeyOf(button) is { } key ? Caption(key) : null;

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
        Node.Active = MarkOf(m_nButton + m_nPlace) is not null;
        Watch(() => MarkOf(m_nButton + m_nPlace) ?? "", Show);
    }

    void Show(string mark)
    {
        m_lbKey.Text = mark;
        if (Node.Get<Widget>() is not { } cap) return;
        cap.Width = WIDEST; // in a narrow cap, the label would shrink the text before it is measured
        cap.Width = Math.Max(m_nWidth, (int)m_lbKey.TextSize.X + 14);
    }
}
