/*
 * Fills a pooled bubble with an emoticon's sprite, plays its scale animation from the start and
 * lets the base class remove it after SHOW_TIME seconds.
 */
using Ardo.Data;
using emoticon_meta;

namespace Ardo.Combat;

/// <summary>The emoticon of one unit, in a bubble above its head.</summary>
public sealed class UnitEmoticonItem : UnitHudItem
{
    const float SHOW_TIME = 3;

    public Sprite m_sprEmoticon = null!;
    public ScaleTween m_twScale = null!;

    public void Set(int nUnitInstantId, int nEmticonMetaId)
    {
        // An unknown emoticon id short-circuits before InitUnit, so no unit gets attached.
        if (MetaTable.Instance.Get<emoticon_data>(nEmticonMetaId) is not { } row || !InitUnit(nUnitInstantId))
        {
            RemoveItem();
            return;
        }
        m_sprEmoticon.SpriteName = Chat.GetEmoticonSpriteName(row);
        m_twScale.Reset(forward: true);
        m_twScale.PlayForward();
        SetLifeTime(SHOW_TIME);
    }
}
