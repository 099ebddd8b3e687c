/*
 * Passes the list position of a clicked button to the callback.
 */
namespace Ardo.World;

/// <summary>The buttons for a pet's gestures.</summary>
public sealed class PetGesture : Component
{
    public List<Button> m_listGesture = [];

    public void Initialize(Action<int> onSelectGestureIndex)
    {
        for (int i = 0; i < m_listGesture.Count; i++)
        {
            // Each closure needs its own copy, since a shared i would end up as Count.
            int index = i;
            m_listGesture[i].Clicked.Add(() => onSelectGestureIndex(index));
        }
        Node.Active = false;
    }
}
