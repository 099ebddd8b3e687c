/*
 * Copies m_prefab once on creation, puts the copy at local position zero and destroys it together
 * with this component; without a template it only logs an error.
 */
namespace Ardo.Ui;

/// <summary>Creates a copy of a template below its node.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class PrefabWrapper : Component
{
    public Node? m_prefab;

    Node? m_instantated;

    protected override void OnCreated()
    {
        if (m_prefab is null)
        {
            Debug.LogError("Invalid Inspector Setting!");
            return;
        }
        m_instantated = m_prefab.Copy(Node);
        m_instantated.LocalPosition = default;
    }

    protected override void OnDestroyed() => m_instantated?.Destroy(now: true);
}
