/*
 * Joins a table row with two changeable flags; the unlock flag starts with the row's value.
 */
using emoticon_meta;

namespace Ardo.Data;

/// <summary>A chat emoticon.</summary>
public sealed class SocialElement(emoticon_data row)
{
    public int MetaId => row.Meta_id;

    public emoticon_data Meta => row;

    public bool IsUnLock { get; set; } = row.Unlock;

    public bool IsNew { get; set; }
}
