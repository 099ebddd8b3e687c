/*
 * Draws floating damage numbers from a pool of copied items. Initialize fills the pool and
 * subscribes to damage messages; a message near enough to the player goes to SetDamage, which
 * takes an item and starts it. LateStep then moves the running items with the camera and returns
 * finished ones to the pool. Initialize has to run first, because it switches off the template.
 */
using Ardo.Ui;
using Ardo.World;
using static Ardo.Combat.UnitDamageFontItem;

namespace Ardo.Combat;

/// <summary>Shows the damage numbers above units.</summary>
public sealed class UnitDamageUI : UIBase3D
{
    const int RESERVE = 20;

    /// <summary>The template that each number is copied from.</summary>
    public UnitDamageFontItem m_objItem = null!;

    readonly List<UnitDamageFontItem> m_listUse = [];
    readonly Stack<UnitDamageFontItem> m_free = new();
    readonly MessageSubscriptions m_messages = new();

    /// <summary>How many damage numbers are on the screen.</summary>
    public int Shown => m_listUse.Count;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Damage;

    public override void Initialize()
    {
        m_objItem.Node.Active = false;
        for (int i = 0; i < RESERVE; i++) m_free.Push(MakeItem());
        m_messages.On<Message.GameDamageFont>(damage =>
        {
            if (IsInVisibilityDamageFont(damage.vPosition)) SetDamage(damage.nDamage, damage.vPosition, damage.bAttack, damage.hitResult);
        });
    }

    public override void Destroy() => m_messages.Release();

    /// <summary>
    /// Does no distance check itself; the message handler and OnShieldBroken check before they call
    /// it. An empty pool grows by one copy.
    /// </summary>
    public void SetDamage(int nDamage, Vector3 vPosition, bool isAttack, eHitResult eResult)
    {
        UnitDamageFontItem item = m_free.Count > 0 ? m_free.Pop() : MakeItem();
        // The item joins m_listUse only after Set succeeds, so the list that Set receives holds
        // just the other numbers.
        if (item.Set(nDamage, isAttack, vPosition, eResult, m_listUse, View)) m_listUse.Add(item);
        else m_free.Push(item);
    }

    public void OnShieldBroken(Vector3 vPosition)
    {
        if (IsInVisibilityDamageFont(vPosition)) SetDamage(0, vPosition, isAttack: true, eHitResult.BrokenShield);
    }

    /// <summary>Whether the position is near enough to the player for damage numbers to appear.</summary>
    public bool IsInVisibilityDamageFont(Vector3 vPosition) =>
        (UnitManager.Instance?.PC?.p_Transform ?? View?.Node) is { } viewer
            && Vector3.Distance(viewer.Position, vPosition) < TheGlobal.fDamageFontShowDistance;

    protected override void LateStep()
    {
        if (View is not { } camera) return;
        // Runs backwards, so that RemoveAt shifts only entries that were already visited.
        for (int i = m_listUse.Count - 1; i >= 0; i--)
        {
            if (m_listUse[i].Follow(camera)) continue;
            m_free.Push(m_listUse[i]);
            m_listUse.RemoveAt(i);
        }
    }

    UnitDamageFontItem MakeItem()
    {
        Node copy = m_objItem.Node.Copy(Node);
        copy.SetLayer(Node.Layer);
        copy.Active = false;
        return copy.Get<UnitDamageFontItem>()!;
    }
}
