namespace Ardo.Combat;

// Layout of the skill and item slots.
public sealed partial class InGameInfoBottom
{
    /// <summary>Half the width of the attack button in the middle, from which the slots start on both sides.</summary>
    const int MIDDLE = 50;

    const int BELT_END = 8;

    public Sprite m_sprBelt = null!;

    (bool Items, bool Fights, bool Special, bool Dodge, bool Swap)? m_shown;

    /// <summary>
    /// Whether the slots for dodging, the special skill and the weapon swap may be visible. The prologue hides each of them until the player has learned to use
    /// it.
    /// </summary>
    bool m_bDodges = true, m_bSpecial = true, m_bSwaps = true;

    /// <summary>Shows only the controls that a lesson needs, or that the prologue has introduced so far.</summary>
    /// <param name="given">The controls.</param>
    /// <param name="swaps">Whether the second weapon can be used; only at the end of a lesson.</param>
    public void ShowControls(ardo_msg_quest.GuideButtons given, bool swaps = false)
    {
        m_VirtualPad.Node.Active = given.Dpad;
        m_ChargeSlot.Node.Active = given.Attack;
        m_ActiveSet.Node.Active = given.Skill_active;
        m_ActiveSet.ShowLinked(given.Skill_relateactive);
        (m_bDodges, m_bSpecial, m_bSwaps) = (given.Dodge, given.Skill_speical, swaps);
    }

    /// <summary>Moves the visible slots together around the attack button. In the prologue, slots without a skill are hidden.</summary>
    void LayOut()
    {
        bool items = m_ItemSet.Node.Active && m_ItemSet.m_listSlot.Count > 1, fights = m_ActiveSet.Node.Active;
        bool isPrologue = World.ZoneMetaData?.Prologue == true;
        bool special = fights && m_bSpecial, dodge = m_DodgeSlot.HasSkill && m_bDodges, swap = m_bSwaps && (m_SwapSlot.HasSkill || !isPrologue);
        m_sprBelt.Active = m_ChargeSlot.Node.Active || items || fights || special || dodge || swap;
        if (m_shown == (items, fights, special, dodge, swap)) return;
        m_shown = (items, fights, special, dodge, swap);
        m_SpecialSkillSlot.setActive(special);
        if (!m_SpecialDodgeSlot.Node.Active) m_DodgeSlot.setActive(dodge);
        m_SwapSlot.setActive(swap);
        (Node Node, bool Shows)[] left = [(m_ActiveSet.Node, fights), (items ? m_ItemSet.m_listSlot[0].Node : m_ItemSet.Node, items)];
        (Node Node, bool Shows)[] right =
        [
            (m_SpecialSkillSlot.Node, special), (m_DodgeSlot.Node, dodge), (m_SwapSlot.Node, swap),
            (items ? m_ItemSet.m_listSlot[1].Node : m_ItemSet.Node, items),
        ];
        int from = -Place(left, -1), to = Place(right, 1);
        m_SpecialDodgeSlot.Node.LocalPosition = m_DodgeSlot.Node.LocalPosition;
        m_sprBelt.Width = to - from + (2 * BELT_END);
        m_sprBelt.Node.LocalPosition = m_sprBelt.Node.LocalPosition with { X = (from + to) / 2f };
    }

    /// <summary>Places the visible slots side by side, from the middle outwards. Returns the distance from the middle to the outer end.</summary>
    static int Place((Node Node, bool Shows)[] slots, int side)
    {
        int reach = MIDDLE;
        foreach ((Node node, bool shows) in slots)
        {
            if (!shows) continue;
            int width = node.Get<Widget>()!.Width;
            node.LocalPosition = node.LocalPosition with { X = side * (reach + (width / 2)) };
            reach += width;
        }
        return reach;
    }
}
