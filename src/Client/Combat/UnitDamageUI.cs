/*
 * Shows a number for each GameDamageFont message and reuses the items. Show takes a free item or
 * copies the template, and LateStep moves each item until its life ends, then returns it to
 * m_free. An item is in only one of the two collections at a time.
 */
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>The damage numbers over the units.</summary>
public sealed class UnitDamageUI : UIBase3D
{
    /// <summary>What each number is copied from.</summary>
    public UnitDamageFontItem m_objItem = null!;

    readonly List<UnitDamageFontItem> m_listUse = [];
    readonly Stack<UnitDamageFontItem> m_free = new();

    IDisposable? m_message;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Damage;

    public override void Initialize()
    {
        m_objItem.Node.Active = false;
        m_message = MessageManager.Instance?.On<Message.GameDamageFont>(Show);
    }

    public override void Destroy() => m_message?.Dispose();

    protected override void LateStep()
    {
        // Without a camera the numbers also stop ageing, because Follow isn't called.
        if (CameraHandler.Instance?.MainCamera is not { } camera) return;
        // Runs backwards so that RemoveAt doesn't shift items that are still to be visited.
        for (int i = m_listUse.Count - 1; i >= 0; i--)
        {
            if (m_listUse[i].Follow(camera)) continue;
            m_free.Push(m_listUse[i]);
            m_listUse.RemoveAt(i);
        }
    }

    void Show(Message.GameDamageFont damage)
    {
        UnitDamageFontItem item = m_free.Count > 0 ? m_free.Pop() : m_objItem.Node.Copy(Node).Get<UnitDamageFontItem>()!;
        item.Node.SetLayer(Node.Layer);
        item.Set(damage);
        m_listUse.Add(item);
    }
}
