namespace Ardo.Items;

/// <summary>What a window about one thing opens with.</summary>
/// <param name="m_id">A thing of the player, or of the character that he looks at.</param>
/// <param name="m_eButtonSetter">Whether it can be used there.</param>
/// <param name="m_item">A thing that nobody has yet, in place of the first.</param>
public readonly record struct ItemDetailParam(long m_id, ItemDetailParam.eButtonSetter m_eButtonSetter, Data.Item.Element? m_item = null)
{
    public enum eButtonSetter
    {
        None,
        Normal,
    }
}
