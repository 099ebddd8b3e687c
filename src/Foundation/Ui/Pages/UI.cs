namespace Ardo.Ui;

/// <summary>The parts of a UIPage: forms, and phases as groups of forms.</summary>
public static class UI
{
    /// <summary>An area of a window that can be shown and hidden separately.</summary>
    public interface IForm
    {
        void Initialize();

        void Release();

        void Show();

        bool Hide();

        void Refresh();

        bool Back();

        void LockToHide();
    }

    /// <summary>Sends events to the form of a given type.</summary>
    public interface IEventSender<in TForm, in TEvent>
        where TForm : struct, Enum
       
        where TEvent : struct, Enum
    {
        void SendEvent(TForm type, TEvent evt);
    }

    /// <summary>A form that receives events.</summary>
    public interface IEventReceiver<in TEvent>
        where TEvent : struct, Enum
    {
        void OnEvent(TEvent evt);
    }

    /// <summary>Forms that are visible at the same time.</summary>
    public sealed class Phase
    {
        readonly List<IForm> m_listForm = [];

        public void AddForm(IForm? form)
        {
            if (form is null) Debug.LogWarning("[UI.Phase] Form is Null");
            else m_listForm.Add(form);
        }

        public void Show() => m_listForm.ForEach(form => form.Show());

        public void Hide() => m_listForm.ForEach(form => form.Hide());

        public void Refresh() => m_listForm.ForEach(form => form.Refresh());

        public void LockToHide() => m_listForm.ForEach(form => form.LockToHide());

        public bool Back() => m_listForm.TrueForAll(form => form.Back());

        public void Release() => m_listForm.Clear();
    }
}
