/*
 * Reuses item slots by name and ignores all object types but Item. coLoad creates the root node
 * below the window repository and then the first slots; until it has run, Insert destroys what it
 * is given. Get and Insert exchange slots through m_dicItemPool, while the routine begun in Start
 * regularly destroys those that have expired.
 */
using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>A pool for item slots in windows.</summary>
public sealed class ObjectPool2D : Component, IObjectPool
{
    /// <summary>Number of slots that are created in advance, and limit for the number of different slot names.</summary>
    const int POOL_ITEMSLOT_COUNT = 50;

    /// <summary>
    /// In milliseconds, while LIFE_CHECK is in seconds. An unused slot is thus removed roughly 120
    /// to 240 seconds after it was put back.
    /// </summary>
    const double DELETE_TIME = 120000;
    const float LIFE_CHECK = 120;
    const int EACH_FRAME = 10;

    /// <summary>
    /// Insert gives each slot the same lifetime, so a stack is ordered by expiry. RemovePoolObects
    /// relies on this; differing lifetimes would leave expired slots behind a longer-lived one.
    /// </summary>
    readonly Dictionary<string, RemovableStack<(long Expiry, Node Slot)>> m_dicItemPool = [];

    Node? m_RootObj;

    public EngineObject? Get(eOBJECT_TYPE eType, string strName)
    {
        // Unlike in ObjectPool, a request for an unknown name leaves no empty stack behind.
        if (eType != eOBJECT_TYPE.Item || !m_dicItemPool.TryGetValue(strName, out RemovableStack<(long Expiry, Node Slot)>? stack)) return null;
        while (stack.Count() > 0)
        {
            if (stack.Pop().Slot.Live() is not { } slot) continue;
            // The slot is still a child of m_RootObj here. The caller has to move it, or it goes
            // with the root in Release.
            slot.Active = true;
            return slot;
        }
        return null;
    }

    public void Insert(eOBJECT_TYPE eType, EngineObject obj)
    {
        if (eType != eOBJECT_TYPE.Item || obj is not Node slot) return;
        // A name that is already known is accepted without a limit on its slots. A new name is
        // refused once there are 49 (50 - 1), and its slot is destroyed.
        if (m_RootObj.Live() is null || (!m_dicItemPool.ContainsKey(slot.Name) && m_dicItemPool.Count >= POOL_ITEMSLOT_COUNT - 1))
        {
            slot.Destroy();
            return;
        }
        slot.Active = false;
        // Must come before the reset of position and rotation, which are relative to the parent.
        slot.SetParent(m_RootObj, keepWorld: false);
        (slot.LocalPosition, slot.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        if (!m_dicItemPool.TryGetValue(slot.Name, out RemovableStack<(long Expiry, Node Slot)>? stack)) m_dicItemPool.Add(slot.Name, stack = new());
        stack.Push((Clock.Now.AddMilliseconds(DELETE_TIME).Ticks, slot));
    }

    public void Release()
    {
        // The slots aren't destroyed one by one, because they are children of the root, which is
        // destroyed next.
        m_dicItemPool.Clear();
        m_RootObj.Live()?.Destroy(now: true);
        m_RootObj = null;
    }

    public IEnumerator coLoad()
    {
        // Without a UIManager no root is made, so Insert goes on destroying slots.
        if (UIManager.Instance is not { } windows) yield break;
        if (m_RootObj.Live() is null) m_RootObj = new("ObjectPool2D", windows.UIRepository2D.Node);
        yield return null;
        yield return MakeDefaultItemSlot();
    }

    public IEnumerator coPoolObjectLifeCheck(float delayTime)
    {
        while (true)
        {
            RemovePoolObects();
            yield return Wait.Seconds(delayTime);
        }
    }

    protected override void Start() => StartRoutine(coPoolObjectLifeCheck(LIFE_CHECK));

    /// <summary>Creates the first slots, a few per frame, so that no frame takes long.</summary>
    IEnumerator MakeDefaultItemSlot()
    {
        // Slots are collected first and inserted after the loop, so Get can't hand them out before
        // all have been made. With 10 per frame, 50 slots take 5 pauses; the loop ends early if no
        // slot can be created.
        List<Node> made = [];
        while (made.Count < POOL_ITEMSLOT_COUNT
            && RuntimeObjectManager.Instance?.New<Node>(ConfigData.ITEMSLOT_PATH, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Item) is { } slot)
        {
            slot.SetParent(m_RootObj, keepWorld: false);
            made.Add(slot);
            if (made.Count % EACH_FRAME == 0) yield return null;
        }
        made.ForEach(slot => Insert(eOBJECT_TYPE.Item, slot));
    }

    /// <summary>Destroys expired slots. The oldest slot comes first in each stack, so the search stops at the first one that hasn't expired.</summary>
    void RemovePoolObects()
    {
        long now = Clock.Now.Ticks;
        // Front removes the oldest slot as the loop's step, after that slot has been handled.
        // Emptied stacks stay, and their names still count towards the limit in Insert.
        foreach (RemovableStack<(long Expiry, Node Slot)> stack in m_dicItemPool.Values)
            for (; stack.Count() > 0; stack.Front())
            {
                using IEnumerator<(long Expiry, Node Slot)> oldest = stack.getEnumrator();
                // An enumerator starts before the first element. A new one is needed in each
                // round, because the stack has changed since.
                oldest.MoveNext();
                if (oldest.Current.Expiry >= now) break;
                oldest.Current.Slot.Live()?.Destroy();
            }
    }
}
