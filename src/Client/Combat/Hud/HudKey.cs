namespace Ardo.Combat;

/// <summary>Shows which key stands for a button of the controller, as long as there is one.</summary>
public sealed class HudKey : Component
{
    static readonly string[] s_Digits = ["Zero", "One", "Two", "Three", "Four", "Five", "Six", "Seven", "Eight", "Nine"];

    public int m_nButton;

    /// <summary>In a row of slots whose buttons follow each other.</summary>
    public int m_nPlace;

    public Label m_lbKey = null!;

    /// <summary>What is printed on the key.</summary>
    internal static string Caption(string key)
    {
        int digit = Array.IndexOf(s_Digits, key);
        return digit >= 0 ? $"{digit}" : key.Replace("Left", "").Replace("Right", "").Replace("Control", "Ctrl");
    }

    protected override void OnCreated()
    {
        string? key = Input.KeyOf(m_nButton + m_nPlace);
        Node.Active = key is not null;
        m_lbKey.Text = key is null ? "" : Caption(key);
        if (Node.Get<Widget>() is { } cap) cap.Width = Math.Max(cap.Width, (int)m_lbKey.TextSize.X + 14);
    }
}
