namespace Ardo.Ui;

/// <summary>Places icons in front of a number, such as the currency of a price.</summary>
public static class LeadingIcon
{
    /// <summary>The distance from an icon's centre to the text, and how far the text is moved to the right so that both together are centred.</summary>
    const float GAP = 18, ASIDE = 14;

    /// <summary>Places icons directly before a centred text of any length, and centres both together.</summary>
    public static void Lead(this Label text, params ReadOnlySpan<Node?> signs)
    {
        text.Node.LocalPosition = new(ASIDE, 0, 0);
        foreach (Node? sign in signs) sign?.LocalPosition = new(ASIDE - (text.TextSize.X / 2) - GAP, 0, 0);
    }
}
