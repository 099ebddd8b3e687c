using ardo_define;
using costume_meta;

namespace Ardo.Costumes;

/// <summary>A card in the result of a costume gacha. The frame's colour shows the grade, also while the card is face down.</summary>
public sealed class CostumeUI_Gacha_CardItem : Component
{
    const float COOLS = 0.8f, COMES = 0.25f, CLOSES = 0.12f, OPENS = 0.18f, LARGER = 1.2f, ASKEW = 2.2f;

    public Sprite m_RewardBack = null!, m_ItemBack = null!, m_ground = null!, m_light = null!;
    public Node m_back = null!, m_front = null!, m_objNew = null!;
    public TextureWidget m_ItemTexture = null!;
    public Label m_itemName = null!, m_itemGrade = null!;

    /// <summary>The card's normal scale, at which its animations end.</summary>
    public float m_fScale = 1;

    static readonly Dictionary<ItemGrade_e, string> s_metals = new()
    {
        [ItemGrade_e.Magic] = "iron", [ItemGrade_e.Rare] = "bronze", [ItemGrade_e.Epic] = "silver", [ItemGrade_e.Unique] = "gold",
        [ItemGrade_e.Legend] = "gold",
    };

    /// <summary>Colour of the light behind cards that are dealt. It stays behind gold cards while they are face down.</summary>
    static readonly Color s_gold = new(1, 0.718f, 0.31f, 0.5f);

    Action? m_onOpened;
    costume_data? m_costume_Data;

    public bool IsOpen { get; private set; }

    /// <summary>Whether this is the player's first copy of the costume.</summary>
    public bool IsNew { get; private set; }

    public void SettingCard(costume_data costume, bool isNew, Action onOpened)
    {
        (m_costume_Data, IsNew, IsOpen, m_onOpened) = (costume, isNew, false, onOpened);
        CostumeData data = new([costume]);
        string metal = s_metals.GetValueOrDefault(data.Grade, "iron");
        m_RewardBack.SpriteName = $"card_{metal}_back";
        m_ItemBack.SpriteName = $"card_{metal}_deco";
        CostumeUI_ItemSlot.Draw(data, m_ground, m_ItemTexture);
        m_ground.SpriteName = GameDataFunc.GetItemCardFrame2SpriteName(data.Grade);
        (m_itemName.Text, m_itemName.Color) = (costume.Meta_name, GameDataFunc.GetItemGradeColor(data.Grade));
        (m_itemGrade.Text, m_itemGrade.Color) = (GameDataFunc.GetItemGradeString(data.Grade), m_itemName.Color);
        m_objNew.Active = isNew;
        Tween.Stop(this, "light");
        (m_light.Active, m_light.Color, m_light.Alpha) = (true, s_gold, 1);
        (m_back.Active, m_front.Active, Node.Active) = (true, false, true);
        Node.LocalAngles = new(0, 0, (App.Random.NextSingle() - 0.5f) * 2 * ASKEW);
        Widget? card = Node.Get<Widget>();
        Tween.Run(this, 0, 1, COMES, part =>
        {
            card?.Alpha = part;
            Node.LocalScale = Vector3.One * m_fScale * (LARGER + ((1 - LARGER) * part));
            if (metal != "gold") m_light.Alpha = 1 - part;
        }, () =>
        {
            if (data.Grade < ItemGrade_e.Epic) LightUp(data.Grade);
        }, ease: EaseType.easeOutCubic, name: "deal");
    }

    /// <summary>Turns the card over.</summary>
    public void Open()
    {
        if (IsOpen) return;
        IsOpen = true;
        Tween.Stop(this, "deal");
        Node.Get<Widget>()?.Alpha = 1;
        Tween.Run(this, 1, 0, CLOSES, Squeeze, () =>
        {
            (m_back.Active, m_front.Active) = (false, true);
            Node.LocalAngles = Vector3.Zero;
            LightUp(new CostumeData([m_costume_Data!]).Grade);
            Tween.Run(this, 0, 1, OPENS, Squeeze, () => m_onOpened?.Invoke(), EaseType.easeOutBack, name: "turn");
        }, name: "turn");
    }

    /// <summary>Lights the card up in the colour of its grade. The light of the better grades stays.</summary>
    void LightUp(ItemGrade_e grade)
    {
        m_light.Active = grade >= ItemGrade_e.Magic;
        if (!m_light.Active) return;
        m_light.Color = GameDataFunc.GetItemGradeColor(grade);
        Tween.Run(this, 1, grade > ItemGrade_e.Rare ? 0.8f : 0, COOLS, alpha => m_light.Alpha = alpha, name: "light");
    }

    void Squeeze(float width) => Node.LocalScale = new Vector3(MathF.Max(0.01f, width), 1, 1) * m_fScale;

    [Bound]
    void OnClick()
    {
        if (!IsOpen) Open();
        else if (m_costume_Data is { } costume) CostumeDetailInfo.Show(costume.Meta_id);
    }
}
