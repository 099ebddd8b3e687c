namespace Ardo.Items;

/// <summary>What a window about one thing opens with.</summary>
/// <param name="m_id">A thing of the player, or of the character that he looks at.</param>
/// <param name="m_eButtonSetter">Whether it can be used there.</param>
public readonly record struct ItemDetailParam(long m_id, ItemDetailParam.eButtonSetter m_eButtonSetter)
{
    public enum eButtonSetter
    {
        None,
        Normal,
    }
}
