/*
 * Shows one emblem by setting its sprite to the path carried by the row's data.
 */
namespace Ardo.Guilds;

/// <summary>Shows an emblem to choose from.</summary>
public sealed class GuildMarkItem : Ui.Row<GuildMarkItem.MarkItem>
{
    public Sprite m_sprMark = null!;

    public sealed record MarkItem(int Index, string pathMark);

    protected override void Show(MarkItem mark) => m_sprMark.SpriteName = mark.pathMark;
}
