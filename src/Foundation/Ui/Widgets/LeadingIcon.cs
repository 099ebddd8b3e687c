namespace Ardo.Ui;

/// <summary>Places icons in front of a number, such as the currency of a price.</summary>
public static class LeadingIcon
{
    /// <summary>
    /// The distance from an icon's centre to the text, and how far the text is moved to the right so that icon and text together are centred.
    /// </summary>
    const float GAP = 18, ASIDE = 14;

    /// <summary>Places icons directly in front of a text, and centres icons and text together.</summary>
    public static void Lead(this Label text, params ReadOnlySpan<Node?> signs)
    {
        text.Node.LocalPosition = new(ASIDE, 0, 0);
        foreach (Node? sign in signs) sign?.LocalPosition = new(ASIDE - (text.TextSize.X / 2) - GAP, 0, 0);
    }
}
