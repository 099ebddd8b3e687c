namespace Ardo.Ui;

/// <summary>Signs that belong to a number, such as the money of a price.</summary>
public static class LeadingIcon
{
    /// <summary>From a sign's middle to the number, and by how much the signs move the number aside.</summary>
    const float GAP = 18, ASIDE = 14;

    /// <summary>Puts signs right before a centred text, however long it is, and all of it into the middle.</summary>
    public static void Lead(this Label text, params ReadOnlySpan<Node?> signs)
    {
        text.Node.LocalPosition = new(ASIDE, 0, 0);
        foreach (Node? sign in signs) sign?.LocalPosition = new(ASIDE - (text.TextSize.X / 2) - GAP, 0, 0);
    }
}
