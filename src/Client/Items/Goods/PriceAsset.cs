/*
 * Shows a price as an amount next to either a sprite or a texture. The Set overloads choose the
 * picture by currency, reward type or item, and all of them reach Show, which switches between the
 * two widgets. The amount is set separately, so it can change without touching the picture.
 */
using ardo_define;
using item_meta;
using money_meta;

namespace Ardo.Items;

/// <summary>Shows a price with the icon of its currency.</summary>
public sealed class PriceAsset : Component
{
    public Sprite? m_spIcon;
    public Label m_lbCount = null!;
    public TextureWidget? m_textItem;

    public void Set(money_type_e eType, int nCount) => Set(eType, UiFormat.Number(nCount));

    public void Set(money_type_e eType, string strCount)
    {
        SetType(eType);
        SetCount(strCount);
    }

    public void Set(RewardType_e eType, int nCount)
    {
        SetType(eType);
        SetCount(nCount);
    }

    public void Set(item_data itemMeta, int nCount)
    {
        Show("", ItemManager.GetIconTexture(itemMeta));
        SetCount(nCount);
    }

    public void SetType(money_type_e eType) => Show(GameDataFunc.GetMoneyImgName(eType), null);

    /// <summary>Sets the icon of a reward type. Revival stones are items and have a texture, all others a sprite.</summary>
    public void SetType(RewardType_e eType)
    {
        // The same name serves as a sprite name or as the key for a texture, depending on the
        // type.
        string name = GameDataFunc.GetRewardTypeImgName(eType);
        if ((int)eType is 9 or 10) Show("", ItemManager.GetIconTexture(name));
        else Show(name, null);
    }

    public void SetCount(int nCount) => SetCount(UiFormat.Number(nCount));

    public void SetCount(string strCount) => m_lbCount.Text = strCount;

    public void SetCountColor(Color color) => m_lbCount.Color = color;

    public void SetVisible(bool bVisible) => Node.Active = bVisible;

    public void SetIcon(bool bEnable, string spriteName)
    {
        // Prefabs may lack either picture widget; the assignment is then skipped.
        m_spIcon?.SpriteName = spriteName;
        m_spIcon?.Active = bEnable && spriteName != "";
    }

    public void SetTexture(bool bEnable, Texture? texture)
    {
        m_textItem?.mainTexture = texture;
        m_textItem?.Active = bEnable && texture is not null;
    }

    void Show(string sprite, Texture? picture)
    {
        // A picture turns the sprite off and the texture on. Without one, the null also clears and
        // hides the texture of an earlier price.
        SetIcon(picture is null, sprite);
        SetTexture(true, picture);
    }
}
