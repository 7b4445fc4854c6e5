scene; set post; music music_story_brisk

Wick | Something's coming up the new tube! It's got no stamp! It's got no outside! | point | Wick, Tock
card | Ting. | | music music_none
Tock | That is it. That is my chime. I have never had it in company before. | happy | music music_story
Wick | Sounds go second class! They take ages! That one's been four minutes in the post! | hold
Tock | Then it was struck on the hour. Exactly on the hour, four minutes from here. | worried
Wick | So you're not late! | happy
Tock | I am not late. | grave | close
Tock | I am far away. | worried | close; Tock flickers
Tock | It is the clock of the And Mend, Keeper. And somebody has been winding it. | point
