using Ardo.Combat;
using Ardo.Data;
using ardo_msg_define;
using character_meta;

namespace Ardo.Content;

/// <summary>One of the two players in a duel: name, health and buffs.</summary>
public sealed class ColosseumBoardDualUser : Component
{
    const float NEAR = 0.01f, FOLLOW = 0.2f;

    public Bar HpBar = null!;
    public Sprite Portrait = null!, Role = null!;
    public Label Name = null!, Level = null!, HpInfo = null!;

    public InGameInfoBuff_Base BuffInfo = null!;

    public void SetInfo(int unit, match_member_info member)
    {
        BuffInfo.SetUnitInstanceId(unit);
        Node.Active = true;
        (Name.Text, Level.Text) = (Label.Escape(member.Name ?? ""), $"{member.Level}");
        Role.SpriteName = GameDataFunc.GetRolTypeIcon(member.Role);
        if (MetaTable.Instance.Get<character_data>(member.Character_meta_id) is { } row) Portrait.SpriteName = GameDataFunc.GetPortrait(row);
    }

    /// <summary>Updates the health. The bar moves slowly, so that the amount of damage stays visible.</summary>
    public void UpdateHp(int current, int max)
    {
        HpInfo.Text = UiFormat.Ratio(current, max);
        float share = max > 0 ? (float)current / max : 0;
        HpBar.Value = Math.Abs(share - HpBar.Value) <= NEAR ? share : HpBar.Value + ((share - HpBar.Value) * FOLLOW);
    }
}
