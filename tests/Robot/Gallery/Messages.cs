/*
 * Shows an alert from VimoNative over a plain room, once with two answers and once with one,
 * together with a short prompt. The alert is made as a routine while the scene is built and handed
 * to Asking, which runs it when the scene starts.
 */
using Game;

namespace Robot;

/// <summary>A question and a note over a room.</summary>
static class Messages
{
    [Scene("gallery/question")]
    static IEnumerable<SceneObject> Question() => Room(VimoNative.ShowAlertView("One more thing", "Starleap can show your pictures only when it may save them. Do you want to allow that?", "Yes", null, "Not now", null));

    [Scene("gallery/answer")]
    static IEnumerable<SceneObject> Answer() => Room(VimoNative.ShowAlertView("", "No connection.", "OK", null));

    static IEnumerable<SceneObject> Room(IEnumerator question)
    {
        yield return Studio.Eye(new(0, 0.85f, 4.2f), 24);
        yield return new SceneObject("room").With<Backdrop>().With<Asking>(asking => asking.Question = question);
    }

    sealed class Asking : Component
    {
        public IEnumerator Question = null!;

        protected override void OnStart()
        {
            // The alert is started but not waited for, so the prompt appears along with it.
            // Question must be set while the scene is built.
            StartRoutine(Question);
            VimoNative.ShowPrompt("Saved to your album");
        }
    }
}
