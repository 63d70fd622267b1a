namespace Game;

// Popups.
public sealed class RequestOpenSettingsSignal : Signal;
public sealed class ExampleRequestOpenShopSignal : Signal;
/// <summary>Lets things on the screen hide (true) while a panel is open in their place, and come back (false).</summary>
public sealed class InnerPopUpHideHudElementsSignal : Signal<bool>;

/// <summary>Tells the name of a popup that has opened.</summary>
public sealed class ModalOpenedSignal : Signal<string>;
public sealed class ModalClosedSignal : Signal<string>;

public sealed class SoundManagerReadySignal : Signal;

// Touches of the scene itself, as long as no popup is open.
public sealed class TapGestureSignal : Signal<Gesture>;
public sealed class DragGestureSignal : Signal<Gesture>;
public sealed class PinchGestureSignal : Signal<Gesture>;
public sealed class SwipeGestureSignal : Signal<Gesture>;
public sealed class TwoFingerDragGestureSignal : Signal<Gesture>;
public sealed class TwistGestureSignal : Signal<Gesture>;
public sealed class DownEventSignal : Signal<Gesture>;
public sealed class UpEventSignal : Signal<Gesture>;
public sealed class EnableFingerGestureSignal : Signal<bool>;
