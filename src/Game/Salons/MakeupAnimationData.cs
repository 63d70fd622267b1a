namespace Game;

/// <summary>What she does in rooms where only her face is seen.</summary>
public sealed class MakeupAnimationData() : SalonHabits("face_standby", first: 2,
    new("face_blink"),
    new("face_see"),
    new("face_hi", "voice/player@face_hi"),
    new("face_sing", "voice/player@face_sing"),
    new("face_happylook", "voice/player@face_happylook"),
    new("face_nod", "voice/player@face_nod"),
    new("face_no", "voice/player@face_no"),
    new("face_look", "voice/player@face_look"));
